import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { ProductType } from '../../core/constants/product-type';
import { AppShareService } from '../../core/device/app-share.service';
import { answerOrNull } from '../../core/api/answer';
import { isExpiredSession } from '../../core/api/reply';
import { ReservationService } from '../reservation.service';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';

export interface ShareDetailsConfig {
  /** The id of the batch for desks, or of the reservation for a meeting room. */
  bookingSuccessId?: string;
  product: ProductType;
  buttonConfig?: ButtonConfig;
}

const FAILURE = 'Something went wrong. Please try again';

/** A button with which the member shares the details of a booking, for example with guests. */
@Component({
  selector: 'app-share-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent],
  template: `<app-button [field]="button()" [action]="share" />`,
})
export class ShareDetailsComponent {
  readonly config = input.required<ShareDetailsConfig>();

  private readonly reservations = inject(ReservationService);
  private readonly sheet = inject(AppShareService);
  private readonly global = inject(GlobalService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly button = computed<ButtonConfig>(() => ({
    label: 'Share Booking Details with Guests',
    fill: 'outline',
    color: 'primary',
    size: 'large',
    expand: 'block',
    iconPath: CommonIconsUrls.SHARE_BUTTON_PRIMARY,
    iconSlot: 'end',
    iconStyle: { width: '24px', height: '24px' },
    ...this.config().buttonConfig,
  }));

  protected readonly share = async (): Promise<void> => {
    const { product, bookingSuccessId } = this.config();
    const reply = await answerOrNull(
      this.reservations.getBookingSuccessShareContent(product, bookingSuccessId ?? ''),
    );
    // Open no share sheet when the member has gone on to another page.
    if (isExpiredSession(reply) || !this.element.getClientRects().length) {
      return;
    }
    const text = reply?.success && reply.data?.shareInfo?.data?.message;
    if (text) {
      void this.sheet.share({ text });
    } else {
      void this.global.presentToast((!reply?.success && reply?.reason) || FAILURE);
    }
  };
}
