/*
 * Draws one guest as a checkbox row with an optional bin button, and carries out the deletion
 * itself. Selecting works differently: the card only emits its `config`, and the tick changes when
 * the parent passes in a new one. A deletion runs from the confirmation through
 * `GuestsService.deleteGuest` to a toast, and then the parent is told so that it can update its
 * list.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { SaveService } from '../../core/api/save.service';
import { ConfirmationService } from '../../core/overlays/confirmation.service';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor, ThemeColorCodes, UiSize } from '../../core/constants/ui';
import {
  InputCheckboxComponent,
  type InputCheckboxConfig,
} from '../../ui/checkbox/input-checkbox.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import type { Guest } from './guest.model';
import { GuestErrorMessages, GuestSuccessMessages } from './guest-messages';
import { GuestsService } from './guests.service';

export interface GuestCardConfig {
  guest: Guest;
  /**
   * The card never changes this value. It is what the parent last passed in.
   */
  selected?: boolean;
  /** Whether the member can select the guest. They can then also delete the guest. */
  isSelectable: boolean;
  /**
   * Matters only when `isSelectable` is false, since a selectable guest has the bin button anyway.
   * Setting it to false therefore does not hide the button of a selectable guest.
   */
  isDeletable?: boolean;
  /**
   * Shown only while the guest cannot be selected.
   */
  disabledReason?: string;
}

/** Shows a saved guest. Depending on `config`, the member can also select or delete the guest. */
@Component({
  selector: 'app-guests-list-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, InputCheckboxComponent, UiFeedbackDirective],
  template: `
    @let row = config();
    <app-input-checkbox [config]="box()" (callback)="guestSelectionEvent.emit(row)">
      @if (!row.isSelectable && row.disabledReason) {
        <em>{{ row.disabledReason }}</em>
      }
    </app-input-checkbox>
    @if (row.isSelectable || row.isDeletable) {
      <button
        type="button"
        class="thumb-sized"
        appUiFeedback
        [feedbackColor]="red"
        [attr.aria-label]="'Delete ' + row.guest.name"
        (click)="handleGuestDeletionEvent()"
      >
        <app-icon [src]="bin" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-4);
      padding: var(--app-space-3) 0;
    }
    app-input-checkbox {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
      /* Shows the email address and the phone number on separate lines. */
      white-space: pre-line;
    }
    button {
      flex: none;
      padding: 0;
      border: 0;
      background: none;
      font-size: 1.25rem;
      color: var(--app-ink-danger);
    }
    em {
      flex: none;
      max-width: 40%;
      font: italic var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class GuestsListCardComponent {
  readonly config = input.required<GuestCardConfig>();
  /**
   * Emits the `config` as it was before the tap. If `selected` was false, the event still says
   * false, and the parent has to turn it around.
   */
  readonly guestSelectionEvent = output<GuestCardConfig>();
  /**
   * Emits only after the deletion has succeeded, so the parent can drop the guest without asking
   * the server again.
   */
  readonly guestDeletionEvent = output<Guest>();

  private readonly guests = inject(GuestsService);
  private readonly saver = inject(SaveService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly global = inject(GlobalService);

  protected readonly bin = CommonIconsUrls.BIN_ICON;
  protected readonly red = ThemeColorCodes.DANGER;
  protected readonly box = computed<InputCheckboxConfig>(() => {
    const { guest, selected, isSelectable } = this.config();
    return {
      label: guest.name,
      subLabel: [guest.email, guest.phone].filter(Boolean).join('\n'),
      isChecked: selected,
      color: ThemeColor.LIGHT_GREY,
      size: UiSize.LARGE,
      disabled: !isSelectable,
    };
  });

  protected async handleGuestDeletionEvent(): Promise<void> {
    // Read once, before the question appears. Even if the parent passes in another guest while the
    // dialog is open, the one named in the question is the one deleted.
    const { guest } = this.config();
    const isSure = await this.confirmation.confirm({
      header: 'Delete Guest?',
      message: `Are you sure you want to delete ${guest.name} from your guests? This cannot be undone.`,
      yes: 'Yes, Delete',
    });
    if (!isSure) {
      return;
    }
    // A refusal shows the given text and emits nothing, so the parent keeps the row. If the
    // connection is lost and the guest is still on the server, the member sees the text for a lost
    // connection instead, as `guests.spec.ts` checks.
    await this.saver.save(this.guests.deleteGuest(guest._id), {
      saved: () => {
        void this.global.presentToast(GuestSuccessMessages.guestDeletion, true);
        this.guestDeletionEvent.emit(guest);
      },
      refused: GuestErrorMessages.guestDeletion,
    });
  }
}
