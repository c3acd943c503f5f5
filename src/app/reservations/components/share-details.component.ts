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
import { answerTo } from '../../core/api/answer';
import { isExpiredSession } from '../../core/api/reply';
import { ReservationService } from '../reservation.service';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';

export interface ShareDetailsConfig {
  /** A desk booking's batch, or a meeting-room reservation. */
  bookingSuccessId?: string;
  product: ProductType;
  buttonConfig?: ButtonConfig;
}

const FAILURE = 'Something went wrong. Please try again';

/** Sends the guests of a booking what they need to know. */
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
    const reply = await answerTo(
      this.reservations.getBookingSuccessShareContent(product, bookingSuccessId ?? ''),
    );
    // The phone's sheet does not lie over the page to which the member has gone on.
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
