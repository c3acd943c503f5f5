import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import type { BookingMember } from '../../reservations/desks/desk-prebooking.model';
import { formatDate } from '../../core/common/date-format';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';

export interface TavloBookingDetailsContentConfig {
  workspaceDisplayName: string;
  formattedAddress: string;
  dates: readonly string[];
  members: readonly BookingMember[];
}

/** A desk booking in three lines: where, when and for whom. */
@Component({
  selector: 'app-tavlo-booking-details-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LinkWithIconComponent],
  template: `
    @let booking = config();
    <div>
      <app-icon [src]="icons.WORKSPACE_SEAT" aria-hidden="true" />
      <p>
        <strong>{{ booking.workspaceDisplayName }}</strong>
        <small>{{ booking.formattedAddress }}</small>
      </p>
    </div>
    @if (view().date; as date) {
      <div role="group" aria-label="Dates">
        <app-icon [src]="icons.CALENDAR_ICON" aria-hidden="true" />
        <strong>{{ date }}</strong>
        @if (view().moreDates) {
          <span>+{{ view().moreDates }}</span>
          <app-link-with-icon [config]="link" (linkClick)="viewDatesDetailsClick.emit()" />
        }
      </div>
    }
    <div role="group" aria-label="Members">
      <app-icon [src]="icons.INDIVIDUAL_USER_ICON" aria-hidden="true" />
      <strong>{{ booking.members.length }}</strong>
      @if (view().isAlone) {
        <span>(Self)</span>
      } @else {
        <app-link-with-icon [config]="link" (linkClick)="viewMembersDetailsClick.emit()" />
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
    }
    div {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      font: var(--app-type-body);
    }
    app-icon {
      flex: none;
      align-self: flex-start;
      margin-top: 1px;
      font-size: 20px;
      color: var(--app-ink-2);
    }
    p {
      margin: 0;
    }
    strong {
      font-weight: 500;
    }
    span {
      font-weight: 500;
      color: var(--app-ink-2);
    }
    app-link-with-icon {
      margin-left: auto;
    }
    small {
      display: block;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class TavloBookingDetailsContentComponent {
  readonly config = input.required<TavloBookingDetailsContentConfig>();
  readonly viewMembersDetailsClick = output();
  readonly viewDatesDetailsClick = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly link: LinkWithIconConfig = {
    data: { text: 'View Details' },
    config: {
      hideIcon: true,
      fontWeight: FontWeight.BOLD,
      size: UiSize.SMALL,
      color: ThemeColor.PRIMARY,
    },
  };
  protected readonly view = computed(() => {
    const { dates, members } = this.config();
    const [date] = dates;
    return {
      date: date && formatDate(date, 'dddd, DD MMM'),
      moreDates: Math.max(0, dates.length - 1),
      isAlone: members.length === 1 && members[0]?.type === BookingMemberType.SELF,
    };
  });
}
