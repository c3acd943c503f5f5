import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';

/** Says what credits can be used for, and how long they are valid. */
@Component({
  selector: 'app-credits-usage-static-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <app-icon [src]="icon" aria-hidden="true" />
    <p>
      {{ creditsAddedText() }}, which can be used to book desks and meeting rooms pan-India
      <small>*Credits validity is 1 year from the date of {{ validFrom() }}</small>
    </p>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-3);
      padding: var(--app-space-4);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-read);
      font: var(--app-type-body);
      color: var(--app-ink);
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
    }
    p {
      margin: 0;
    }
    small {
      display: block;
      margin-top: var(--app-space-2);
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class CreditsUsageStaticInfoComponent {
  readonly creditsAddedText = input('These credits* will be added in your wallet');
  readonly validFrom = input('purchase');

  protected readonly icon = CommonIconsUrls.WALLET_ICON;
}
