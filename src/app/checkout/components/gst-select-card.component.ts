import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import type { GstDetail } from '../../core/profile/user-profile.model';
import { GstListBaseCardComponent } from './gst-list-base-card.component';

export interface GstSelectCardConfig {
  gst: GstDetail;
  selectedGstId?: string | null;
}

@Component({
  selector: 'app-gst-select-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [GstListBaseCardComponent],
  template: `
    @let card = config();
    <button
      type="button"
      [attr.aria-pressed]="card.gst._id === card.selectedGstId"
      (click)="cardClickCallback.emit(card.gst._id)"
    >
      <app-gst-list-base-card [config]="card.gst" />
      <span></span>
    </button>
  `,
  styles: `
    button {
      position: relative;
      width: 100%;
      padding: var(--app-space-4) 48px var(--app-space-4) var(--app-space-4);
      border: 1px solid transparent;
      border-radius: var(--app-corner-press);
      background: var(--app-card);
      box-shadow: var(--app-shadow-card);
      text-align: start;
      color: var(--app-ink);
    }
    span {
      position: absolute;
      top: 16px;
      right: 16px;
      width: 20px;
      height: 20px;
      border: 2px solid var(--app-line-control);
      border-radius: 50%;
    }
    [aria-pressed='true'] {
      border-color: var(--ion-color-primary);
    }
    [aria-pressed='true'] span {
      border: 6px solid var(--ion-color-primary);
    }
  `,
})
export class GstSelectCardComponent {
  readonly config = input.required<GstSelectCardConfig>();
  readonly cardClickCallback = output<string>();
}
