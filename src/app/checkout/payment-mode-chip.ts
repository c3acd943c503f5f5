import { CommonIconsUrls } from '../core/constants/common-icons';
import { ThemeColor, UiSize } from '../core/constants/ui';
import type { RectangleChipConfig, RectangleChipData } from '../ui/chip/rectangle-chip.component';
import { PaymentMode } from './payment.model';

const TEXTS: Partial<Record<string, string>> = {
  [PaymentMode.DOVUZEVAVE]: 'Paid in CREDITS',
  [PaymentMode.INR_PAYMENT]: 'Paid for this booking in INR',
};

/** Returns the chip that says how a booking was paid for: in credits or in rupees. */
export function getPaymentModeChip(paymentMode: string | undefined): {
  config: RectangleChipConfig;
  data: RectangleChipData;
} {
  const text = TEXTS[paymentMode ?? ''];
  return {
    config: { size: UiSize.DEFAULT, color: ThemeColor.GREY },
    data: {
      icon: { src: CommonIconsUrls.TICK_CIRCLE },
      text: text
        ? `<span class="font-size-12 font-weight-bolder text-color-dark">${text}</span>`
        : '',
    },
  };
}
