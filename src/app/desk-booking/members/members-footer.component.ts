import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { selflessBookingWarningModalConfig } from '../../reservations/desks/desk-failure-modals';
import type { BookingMember } from '../../reservations/desks/desk-prebooking.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { ChosenMembers } from './chosen-members';
import { BookingSelectedMembersModalComponent } from './selected-members.modal';

/** Shows how many members are chosen. The member can look at them, and confirm. */
@Component({
  selector: 'app-booking-members-info-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BookingSelectedMembersModalComponent, ButtonComponent, IconComponent],
  template: `
    <div>
      <p>
        <span role="status">
          <strong>{{ count() }} member(s)</strong>
          in this booking
        </span>
        <button type="button" [disabled]="!count()" (click)="isSheetOpen.set(true)">
          View <app-icon [src]="chevron" aria-hidden="true" />
        </button>
      </p>
      <app-button [field]="confirmButton()" [action]="confirm" />
    </div>
    @if (isSheetOpen()) {
      <app-booking-selected-members-modal (modalDismissEvent)="take($event)" />
    }
  `,
  styles: `
    div {
      display: grid;
      /* With large text, the button moves below the number of members. */
      grid-template-columns: repeat(auto-fit, minmax(8rem, 1fr));
      align-items: center;
      gap: var(--app-space-4);
    }
    p {
      margin: 0;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    strong {
      display: block;
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
      min-height: 32px;
      padding: 0;
      border: 0;
      background: none;
      font: var(--app-type-label);
      color: var(--ion-color-primary);
    }
    button:disabled {
      opacity: 0.4;
    }
  `,
})
export class BookingMembersInfoFooterComponent {
  private readonly members = inject(ChosenMembers);
  private readonly statusModal = inject(GenericStatusModalService);

  private readonly button = viewChild.required(ButtonComponent);
  protected readonly isSheetOpen = signal(false);
  protected readonly chevron = CommonIconsUrls.CHEVRON_UP;
  protected readonly count = computed(() => this.members.selection().length);
  protected readonly confirmButton = computed(() =>
    getFooterButtonConfig({ label: 'Confirm', disabled: !this.count() }),
  );

  protected readonly confirm = async (): Promise<void> => {
    const members = this.members.selection();
    const isSelfIn = members.some(({ type }) => type === BookingMemberType.SELF);
    if (isSelfIn || !this.members.isSelfBookable() || (await this.askToExcludeSelf())) {
      await this.members.confirm(members);
    }
  };

  protected take(members: readonly BookingMember[] | null): void {
    this.isSheetOpen.set(false);
    if (members) {
      this.members.selection.set(members);
      void this.button().runAction();
    }
  }

  private askToExcludeSelf(): Promise<boolean> {
    return new Promise((resolve) => {
      this.statusModal.setAndOpen({
        config: selflessBookingWarningModalConfig(),
        onClose: ({ clickedButtonConfig }) => {
          resolve(clickedButtonConfig?.id === 'CONFIRM');
        },
      });
    });
  }
}
