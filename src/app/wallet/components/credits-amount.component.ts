import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { formatCredits } from '../../ui/credits-label/credits-label.component';
import { IconComponent } from '../../ui/icon/icon.component';

/** The chosen amount, looking like the field that a tap opens. */
@Component({
  selector: 'app-credits-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" (click)="edit.emit()">
      <app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" />
      <span [class.empty]="!addedCredits()">{{ text() }}</span>
      <app-icon [src]="icons.EDIT_PRIMARY" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      width: 100%;
      min-height: 48px;
      padding: 0 var(--app-space-3);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-press);
      background: var(--app-card);
      font: var(--app-type-name);
      text-align: start;
      color: var(--app-ink);
    }
    span {
      flex: 1;
    }
    .empty {
      font: var(--app-type-body);
      color: var(--app-ink-3);
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
      color: var(--ion-color-primary);
    }
  `,
})
export class CreditsAmountComponent {
  readonly addedCredits = input(0);
  readonly edit = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly text = computed(() =>
    this.addedCredits() ? formatCredits(this.addedCredits()) : 'Enter credits amount',
  );
}
