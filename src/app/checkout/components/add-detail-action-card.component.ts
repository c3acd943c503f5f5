import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { ThemeColor } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';

export interface AddDetailActionCardConfig {
  icon: { src: string; color: ThemeColor };
  heading: string;
  /** Whether the card shows details, and a button that removes them. */
  isDetailedView: boolean;
}

@Component({
  selector: 'app-add-detail-action-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let card = config();
    <app-icon [src]="card.icon.src" [color]="card.icon.color" aria-hidden="true" />
    <div class="content">
      <h3>{{ card.heading }}</h3>
      <ng-content />
    </div>
    <button
      type="button"
      [class.cover]="!card.isDetailedView"
      [attr.aria-label]="card.isDetailedView ? 'Remove: ' + card.heading : card.heading"
      (click)="clickEvent.emit()"
    >
      <app-icon
        [src]="card.isDetailedView ? icons.CLOSE_BUTTON : icons.ARROW_FORWARD"
        aria-hidden="true"
      />
    </button>
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 62px;
      padding: 12px var(--app-space-4);
    }
    .content {
      flex: 1;
      min-width: 0;
    }
    h3 {
      margin: 0;
      font: var(--app-type-name);
    }
    app-icon {
      flex: none;
      font-size: 24px;
    }
    button {
      display: grid;
      place-items: center;
      width: var(--app-touch);
      height: var(--app-touch);
      margin-right: -12px;
      border: 0;
      background: none;
      color: var(--app-ink-3);
    }
    button app-icon {
      font-size: 1.25rem;
    }
    /* Makes the whole card react to a tap. */
    .cover::after {
      content: '';
      position: absolute;
      inset: 0;
    }
  `,
  host: { class: 'raised' },
})
export class AddDetailActionCardComponent {
  readonly config = input.required<AddDetailActionCardConfig>();
  readonly clickEvent = output();

  protected readonly icons = CommonIconsUrls;
}
