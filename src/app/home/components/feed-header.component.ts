import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { AvatarComponent, type AvatarConfig } from '../../ui/avatar/avatar.component';
import { LocationDropdownComponent } from './location-dropdown.component';

export interface FeedHeaderConfig {
  avatar: AvatarConfig;
  showNotificationDot: boolean;
}

/** The header of Home, with the chosen place and the button that opens the account. */
@Component({
  selector: 'app-feed-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AvatarComponent, LocationDropdownComponent],
  template: `
    <app-location-dropdown />
    <button type="button" aria-label="Account" (click)="userIconClick.emit()">
      <app-avatar [config]="config().avatar" />
      @if (config().showNotificationDot) {
        <span role="status" aria-label="Your email address waits to be verified"></span>
      }
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      min-height: 56px;
      padding: 4px var(--app-space-4);
    }
    app-location-dropdown {
      flex: 1;
      min-width: 0;
    }
    button {
      position: relative;
      flex: none;
      width: 40px;
      height: 40px;
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: var(--app-card);
      box-shadow: var(--app-shadow-card);
    }
    span {
      position: absolute;
      top: -2px;
      right: -2px;
      width: 14px;
      height: 14px;
      border: 2px solid var(--app-card);
      border-radius: 50%;
      background: var(--ion-color-warning);
    }
  `,
})
export class FeedHeaderComponent {
  readonly config = input.required<FeedHeaderConfig>();
  readonly userIconClick = output();
}
