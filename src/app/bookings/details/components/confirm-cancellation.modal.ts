import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { parseMemberReservationCancellation } from '../../../reservations/desks/desk-booking-parser';
import type {
  MemberReservation,
  MemberReservationCancellation,
} from '../../../reservations/desks/desk-prebooking.model';
import { ButtonComponent } from '../../../ui/button/button.component';
import { getFooterButtonConfig } from '../../../ui/footer/footer-button-config';
import type { ModalClosing } from '../../../ui/sheet/modal-closing';
import { SheetComponent } from '../../../ui/sheet/sheet.component';

/** Lets the member choose for whom to cancel a booking. */
@Component({
  selector: 'app-confirm-cancellation-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, SheetComponent],
  templateUrl: './confirm-cancellation.modal.html',
  styleUrl: './confirm-cancellation.modal.css',
})
export class ConfirmCancellationModalComponent {
  readonly config = input.required<MemberReservationCancellation>();
  /** The chosen members. Empty when the member closes the sheet without confirming. */
  readonly modalDismissEvent = output<MemberReservation[]>();

  private readonly sheet = viewChild.required<SheetComponent>('sheet');
  protected readonly chosen = signal<readonly string[]>([]);
  protected readonly members = computed(() => parseMemberReservationCancellation(this.config()));
  protected readonly confirmButton = computed(() =>
    getFooterButtonConfig({ label: 'Confirm', disabled: !this.chosen().length }),
  );

  protected toggle(id: string): void {
    this.chosen.update((ids) =>
      ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id],
    );
  }

  protected confirm(): void {
    void this.sheet().close(this.members().active.filter(({ _id }) => this.chosen().includes(_id)));
  }

  protected finish({ data }: ModalClosing): void {
    this.modalDismissEvent.emit(Array.isArray(data) ? (data as MemberReservation[]) : []);
  }
}
