import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';

import type { WorkHours } from '../../catalogue/workspace.model';
import type {
  BookingMember,
  DatewiseCancellationPolicy,
  ReservationPricing,
} from '../../reservations/desks/desk-prebooking.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { ButtonComponent } from '../../ui/button/button.component';
import { CreditsLabelComponent } from '../../ui/credits-label/credits-label.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import {
  getMappedCancellationPolicy,
  getMappedDatesTimings,
  getMappedMembers,
  getMappedPriceBreakup,
} from '../booking-details';

export const BookingDetailsSheetType = {
  DATES: 0,
  MEMBERS: 1,
  CANCELLATION_POLICY: 2,
  PRICE_BREAKUP: 3,
} as const;
type SheetType = typeof BookingDetailsSheetType;

export type BookingDetailsSheetConfig =
  | { type: SheetType['DATES']; data: { dates: readonly string[]; rawWorkHours?: WorkHours } }
  | { type: SheetType['MEMBERS']; data: { members: readonly BookingMember[] } }
  | {
      type: SheetType['CANCELLATION_POLICY'];
      data: {
        datewiseCancellationPolicy?: DatewiseCancellationPolicy;
        onCancellationPolicyDetailsClick?: () => void;
      };
    }
  | {
      type: SheetType['PRICE_BREAKUP'];
      data: Pick<ReservationPricing, 'appliedCoupon' | 'netAmount' | 'breakup'>;
    };

const HEADINGS: Record<BookingDetailsSheetConfig['type'], string> = {
  [BookingDetailsSheetType.DATES]: 'Booking Dates and Timings',
  [BookingDetailsSheetType.MEMBERS]: 'Members Added',
  [BookingDetailsSheetType.CANCELLATION_POLICY]: 'Cancellation Policy',
  [BookingDetailsSheetType.PRICE_BREAKUP]: 'Price Breakup',
};

/** Lists the dates, members, cancellation terms or prices of a desk booking, depending on `type`. */
@Component({
  selector: 'app-booking-detials-sheet-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CreditsLabelComponent,
    IconComponent,
    LinkWithIconComponent,
    SheetComponent,
  ],
  templateUrl: './booking-details-sheet.modal.html',
  styleUrl: './booking-details-sheet.modal.css',
})
export class BookingDetailsSheetModalComponent {
  private readonly sheet = viewChild(SheetComponent);

  protected readonly config = signal<BookingDetailsSheetConfig | null>(null);
  protected readonly types = BookingDetailsSheetType;
  protected readonly headings = HEADINGS;
  protected readonly icons = CommonIconsUrls;
  protected readonly small = UiSize.SMALL;
  protected readonly membersOf = getMappedMembers;
  protected readonly timingsOf = getMappedDatesTimings;
  protected readonly termsOf = getMappedCancellationPolicy;
  protected readonly pricesOf = getMappedPriceBreakup;
  protected readonly button = getFooterButtonConfig({ label: 'Got it!' });
  protected readonly readMore: LinkWithIconConfig = {
    data: { text: 'Read More' },
    config: {
      hideIcon: true,
      showEllipsis: true,
      fontWeight: FontWeight.BOLDER,
      color: ThemeColor.PRIMARY,
    },
  };

  present(config: BookingDetailsSheetConfig): void {
    this.config.set(config);
  }

  close(): void {
    void this.sheet()?.close();
  }

  protected openPolicy(openPage: (() => void) | undefined): void {
    openPage?.();
    this.close();
  }
}
