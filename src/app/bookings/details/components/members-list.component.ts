import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { CommonIconsUrls } from '../../../core/constants/common-icons';
import { IconComponent } from '../../../ui/icon/icon.component';
import { ReservationOtpDisplayComponent } from '../../components/reservation-otp-display.component';
import type { MemberRow } from '../booking-details.model';

/** Lists the members of a desk booking, with their visit codes. */
@Component({
  selector: 'app-members-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, ReservationOtpDisplayComponent],
  template: `
    <h2>Member(s) Details</h2>
    @for (member of members(); track member._id) {
      <div class="member" [class.cancelled]="member.isCancelled">
        <app-icon [src]="icon" aria-hidden="true" />
        <p>
          <strong>{{ member.name }}</strong>
          {{ member.typeLabel }}
        </p>
        @if (member.isCancelled) {
          <small>CANCELLED</small>
        } @else if (member.otp) {
          <app-reservation-otp-display [value]="member.otp" />
        }
        <span>{{ member.email }}</span>
        <span>{{ member.phone }}</span>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    h2 {
      margin: 0 0 var(--app-space-3);
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    .member {
      display: flex;
      flex-wrap: wrap;
      align-items: flex-start;
      gap: var(--app-space-1) var(--app-space-3);
      padding: var(--app-space-3) 0;
      border-top: 1px solid var(--app-line);
    }
    app-icon {
      flex: none;
      font-size: 24px;
    }
    /* If the name has a long word, the visit code moves to its own line. */
    p {
      flex: 1 0 min-content;
      max-width: calc(100% - 36px);
      margin: 0;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    span {
      flex-basis: 100%;
      padding-left: 36px;
      font: var(--app-type-small);
      overflow-wrap: anywhere;
      color: var(--app-ink-2);
    }
    app-reservation-otp-display,
    small {
      margin-left: auto;
    }
    span:empty {
      display: none;
    }
    strong {
      display: block;
      overflow-wrap: break-word;
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    .cancelled strong {
      color: var(--app-ink-3);
    }
    small {
      padding: 2px var(--app-space-2);
      border-radius: var(--app-corner-read);
      background: var(--app-wash-danger);
      font: 600 0.6875rem/1.4 var(--app-font);
      color: var(--app-ink-danger);
    }
  `,
})
export class MembersListComponent {
  readonly members = input.required<readonly MemberRow[]>();
  protected readonly icon = CommonIconsUrls.GUEST_USER_ICON_PRIMARY;
}
