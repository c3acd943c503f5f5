import { AnimationPath } from '../ui/animated-image/animation-path';
import { escapeHtml } from '../core/common/escape-html';
import { CommonIconsUrls } from '../core/constants/common-icons';
import type { GenericStatusModalConfig } from '../ui/status-modal/generic-status-modal.model';
import type { Cart } from './payment.model';

/** One line of a bill, in rupees; a discount is negative. */
export interface BillingInvoiceLine {
  title?: string;
  label: string;
  amount: number;
  /** An explanation of the line, as HTML. */
  info: { show: boolean; description: string };
  amountStyleConfig?: Record<string, string>;
}

export interface BillingInvoice {
  title: string;
  invoice: {
    lineItems: BillingInvoiceLine[];
    taxes: BillingInvoiceLine[];
    total: BillingInvoiceLine;
  };
}

const BOLD = { fontWeight: '600' };
const SAVED = { color: '#368b41' };

const wholeNumber = new Intl.NumberFormat('en-US', { maximumFractionDigits: 0 });
const withPercentage = (label: string, percentage?: number) =>
  percentage ? `${label} (${percentage}%)` : label;

export function parseInvoiceItems({ cartConfig }: Cart): BillingInvoice {
  const { summary, items, couponConfig } = cartConfig;
  const explanations = items[0]?.additionalInfo ?? {};
  const explained = (key: keyof typeof explanations) => ({
    show: Boolean(explanations[key]),
    description: explanations[key] ?? '',
  });

  const lineItems: BillingInvoiceLine[] = [
    {
      label: 'Amount (in ₹)',
      amount: summary.grossAmount,
      info: explained('grossAmount'),
      amountStyleConfig: BOLD,
    },
  ];
  if (summary.discountAmount) {
    lineItems.push({
      label: withPercentage('Discount', summary.discountPercentage),
      amount: -Math.abs(summary.discountAmount),
      info: explained('discountAmount'),
    });
  }
  if (summary.promotionDiscountAmount) {
    lineItems.push({
      label: withPercentage('Additional Coupon discount', summary.promotionDiscountPercentage),
      amount: -Math.abs(summary.promotionDiscountAmount),
      info: {
        show: true,
        description:
          explanations.promotionDiscountAmount ||
          `'${couponConfig?.code?.toUpperCase() ?? ''}' applied`,
      },
      amountStyleConfig: SAVED,
    });
  }
  if (summary.netAmount && summary.netAmount < summary.grossAmount) {
    lineItems.push({
      label: 'Net Amount',
      amount: summary.netAmount,
      info: explained('netAmount'),
      amountStyleConfig: BOLD,
    });
  }
  if (summary.miscellaneousFees) {
    lineItems.push({
      label: 'Other fees',
      amount: summary.miscellaneousFees,
      info: explained('miscellaneousFees'),
    });
  }
  if (summary.miscellaneousFeesTax) {
    lineItems.push({
      label: 'Other taxes',
      amount: summary.miscellaneousFeesTax,
      info: explained('miscellaneousFeesTax'),
    });
  }

  const tax = summary.tax?.total;
  return {
    title: 'Bill Details',
    invoice: {
      lineItems,
      taxes: tax
        ? [{ label: `Tax - ${tax.percentage}% GST`, amount: tax.value, info: explained('tax') }]
        : [],
      total: {
        label: 'Total Amount',
        amount: summary.totalAmount,
        info: explained('totalAmount'),
      },
    },
  };
}

export function getCouponCodeSuccessModalConfig({
  couponCode,
  discountAmount,
}: {
  couponCode: string;
  discountAmount: number;
}): GenericStatusModalConfig {
  return couponAppliedModal(couponCode, `You save ₹${discountAmount} with this coupon, YAY!`);
}

export function couponAppliedModal(code: string, saving: string): GenericStatusModalConfig {
  return {
    tone: 'saving',
    iconUrl: CommonIconsUrls.CELEBRATION,
    heading: 'Congratulations!',
    description: `${escapeHtml(code.toUpperCase())} applied`,
    instruction: saving,
    buttonConfigs: [{ label: 'Got It!' }],
    animatedImagePath: AnimationPath.CONFETTI,
  };
}

export function getRechargeSuccessModalConfig(credits: number): GenericStatusModalConfig {
  return paymentSuccess(
    `${wholeNumber.format(credits)} credits`,
    'Use Ovra credits to book workspaces pan-India',
  );
}

export function getDefaultPaymentSuccessModalConfig(amount: number): GenericStatusModalConfig {
  return paymentSuccess(
    `Amount: ₹${wholeNumber.format(amount)}`,
    'Your payment was successfully processed.',
  );
}

function paymentSuccess(description: string, instruction: string): GenericStatusModalConfig {
  return {
    heading: 'Payment Successful!',
    description,
    instruction,
    buttonConfigs: [{ label: 'Continue' }],
  };
}
