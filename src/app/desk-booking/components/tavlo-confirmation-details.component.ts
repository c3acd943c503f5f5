import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
} from '../../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import {
  PriceDetailsComponent,
  type PriceDetailsConfig,
} from '../../reservations/components/price-details.component';
import type { DeskPrebookingSummary } from '../../reservations/desks/desk-prebooking.model';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { getCancellableDescription, NON_CANCELLABLE } from '../booking-details';
import {
  BookingDetailsSheetModalComponent,
  BookingDetailsSheetType,
} from './booking-details-sheet.modal';
import { TavloBookingDetailsContentComponent } from './tavlo-booking-details-content.component';

const plainLink = (text: string, size: UiSize): LinkWithIconConfig => ({
  data: { text },
  config: { size, color: ThemeColor.PRIMARY, fontWeight: FontWeight.BOLD, hideIcon: true },
});

/** A desk booking before it is paid: where, when, for whom, on which terms and for how much. */
@Component({
  selector: 'app-tavlo-confirmation-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BookingDetailsSheetModalComponent,
    IconComponent,
    LinkWithIconComponent,
    PriceDetailsComponent,
    TavloBookingDetailsContentComponent,
  ],
  template: `
    <section class="raised">
      <h2>Booking Details</h2>
      <app-tavlo-booking-details-content
        [config]="content()"
        (viewMembersDetailsClick)="showMembers()"
        (viewDatesDetailsClick)="showDates()"
      />
      @if (cancellation(); as cancellation) {
        <p [class.final]="cancellation === nonCancellable">
          <app-icon [src]="icons.TICK_VERIFIED" aria-hidden="true" />
          <span>{{ cancellation }}</span>
          <app-link-with-icon [config]="detailsLink" (linkClick)="showCancellationPolicy()" />
        </p>
      }
    </section>
    <app-price-details [config]="price()">
      @if (summary().deskPrebooking.isFreeTrial) {
        <span class="trial">Free Trial</span>
      }
      @if (content().dates.length > 1) {
        <app-link-with-icon [config]="breakupLink" (linkClick)="showPriceBreakup()" />
      }
    </app-price-details>
    <app-booking-detials-sheet-modal />
  `,
  styleUrl: '../../reservations/booking/confirmation-details.css',
  styles: `
    p {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin: 0;
      padding-top: 12px;
      border-top: 1px solid var(--app-line);
      font: var(--app-type-small);
    }
    p span {
      flex: 1;
    }
    p app-icon {
      flex: none;
      font-size: 1rem;
    }
    .final app-icon {
      filter: grayscale(1);
    }
    .trial {
      padding: 4px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-success);
      font: var(--app-type-tag);
      color: var(--app-ink-success);
    }
  `,
})
export class TavloConfirmationDetailsComponent {
  readonly summary = input.required<DeskPrebookingSummary>();

  private readonly pages = inject(NavController);
  private readonly sheet = viewChild.required(BookingDetailsSheetModalComponent);

  protected readonly icons = CommonIconsUrls;
  protected readonly nonCancellable = NON_CANCELLABLE;
  protected readonly detailsLink = plainLink('Details', UiSize.X_SMALL);
  protected readonly breakupLink = plainLink('View Breakup', UiSize.SMALL);
  protected readonly content = computed(() => {
    const { workspace, dates, members } = this.summary().deskPrebooking;
    return {
      workspaceDisplayName: getWorkspaceDisplayName(workspace),
      formattedAddress: getFormattedWorkspaceLocation(workspace),
      dates,
      members,
    };
  });
  protected readonly price = computed<PriceDetailsConfig>(() => {
    const { pricing, deskPrebooking } = this.summary();
    return {
      unit: { label: 'Price per seat/visit', price: pricing.price, rackPrice: pricing.rackPrice },
      factors: [
        { label: 'Days', value: deskPrebooking.dates.length },
        { label: 'Members', value: deskPrebooking.members.length },
      ],
      formula: 'Price per member/day x Days x Members',
      total: pricing,
    };
  });
  protected readonly cancellation = computed(() => {
    const { deskPrebooking, datewiseCancellationPolicy } = this.summary();
    return getCancellableDescription(deskPrebooking, datewiseCancellationPolicy);
  });

  protected showMembers(): void {
    const { members } = this.summary().deskPrebooking;
    this.sheet().present({ type: BookingDetailsSheetType.MEMBERS, data: { members } });
  }

  protected showDates(): void {
    const { dates, workspace } = this.summary().deskPrebooking;
    this.sheet().present({
      type: BookingDetailsSheetType.DATES,
      data: { dates, rawWorkHours: workspace.tavloworkspace?.rawWorkHours },
    });
  }

  protected showCancellationPolicy(): void {
    const { deskPrebooking, datewiseCancellationPolicy } = this.summary();
    this.sheet().present({
      type: BookingDetailsSheetType.CANCELLATION_POLICY,
      data: {
        datewiseCancellationPolicy,
        onCancellationPolicyDetailsClick: () =>
          void this.pages.navigateForward([
            '/tavlo/workspaces/policy/cancellation',
            deskPrebooking.workspace._id,
          ]),
      },
    });
  }

  protected showPriceBreakup(): void {
    this.sheet().present({
      type: BookingDetailsSheetType.PRICE_BREAKUP,
      data: this.summary().pricing,
    });
  }
}
