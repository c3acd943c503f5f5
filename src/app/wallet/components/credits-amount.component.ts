import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { formatCredits } from '../../ui/credits-label/credits-label.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { CreditsAdditionModalComponent } from './credits-addition.modal';

/** Shows the chosen amount of credits. A tap opens a sheet in which the member can change it. */
@Component({
  selector: 'app-credits-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsAdditionModalComponent, IconComponent],
  template: `
    <button
      type="button"
      [attr.aria-label]="addedCredits() ? 'Change ' + text() + ' credits' : null"
      (click)="isEditing.set(true)"
    >
      <app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" />
      <span [class.empty]="!addedCredits()">{{ text() }}</span>
      <app-icon [src]="icons.EDIT_PRIMARY" aria-hidden="true" />
    </button>
    @if (isEditing()) {
      <app-credits-addition-modal
        [addedCredits]="addedCredits()"
        (modalDismissEvent)="finish($event)"
      />
    }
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
  readonly chosen = output<number>();

  protected readonly icons = CommonIconsUrls;
  protected readonly isEditing = signal(false);
  protected readonly text = computed(() =>
    this.addedCredits() ? formatCredits(this.addedCredits()) : 'Enter credits amount',
  );

  protected finish(credits: number | undefined): void {
    this.isEditing.set(false);
    if (credits) {
      this.chosen.emit(credits);
    }
  }
}
