import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { ThemeColor, UiSize } from '../../core/constants/ui';
import { BookingMemberType, BookingMemberTypeLabels } from '../../reservations/booking-member-type';
import type { BookingMember } from '../../reservations/desks/desk-prebooking.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { InputCheckboxComponent } from '../../ui/checkbox/input-checkbox.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import { ChosenMembers } from './chosen-members';

/** Lists the people of the booking, so that the member can still change the choice before confirming. */
@Component({
  selector: 'app-booking-selected-members-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, InputCheckboxComponent, SheetComponent],
  template: `
    <app-sheet [heading]="'Members (' + ticked().length + ')'" (closed)="finish($event)">
      @for (row of rows(); track row.member._id) {
        <app-input-checkbox [config]="row.box" (callback)="toggle(row.member)" />
      }
      <app-button sheetFooter [field]="confirmButton()" (btnClick)="confirm()" />
    </app-sheet>
  `,
  styles: `
    app-input-checkbox {
      display: block;
      padding: var(--app-space-3) 0;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
    app-input-checkbox + app-input-checkbox {
      border-top: 1px solid var(--app-line);
    }
  `,
})
export class BookingSelectedMembersModalComponent {
  /** Null when the member closes the sheet without confirming. */
  readonly modalDismissEvent = output<readonly BookingMember[] | null>();

  private readonly chosen = inject(ChosenMembers);
  private readonly sheet = viewChild.required(SheetComponent);

  private readonly people: readonly BookingMember[] = [
    ...(this.chosen.isSelfBookable() ? [this.chosen.self()] : []),
    ...this.chosen.selection().filter(({ type }) => type !== BookingMemberType.SELF),
  ];
  private readonly selection = signal(this.chosen.selection());
  protected readonly ticked = computed(() => {
    const ids = new Set(this.selection().map(({ _id }) => _id));
    return this.people.filter(({ _id }) => ids.has(_id));
  });
  protected readonly rows = computed(() =>
    this.people.map((member) => ({
      member,
      box: {
        label: member.name,
        subLabel: [BookingMemberTypeLabels[member.type], member.email].filter(Boolean).join('\n'),
        isChecked: this.ticked().includes(member),
        disabled: member.type === BookingMemberType.SELF && !this.chosen.canChangeSelf(),
        color: ThemeColor.LIGHT_GREY,
        size: UiSize.LARGE,
      },
    })),
  );
  protected readonly confirmButton = computed(() =>
    getFooterButtonConfig({ label: 'Confirm', disabled: !this.ticked().length }),
  );

  protected toggle(member: BookingMember): void {
    this.selection.set(this.chosen.toggled(this.selection(), member));
  }

  protected confirm(): void {
    void this.sheet().close(this.ticked());
  }

  protected finish({ data }: ModalClosing): void {
    this.modalDismissEvent.emit(Array.isArray(data) ? (data as BookingMember[]) : null);
  }
}
