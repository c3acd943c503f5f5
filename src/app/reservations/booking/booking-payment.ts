import {
  CorporateDeskBookingAction,
  DeskBookingAction,
  type PaymentConfig,
  type PaymentSummary,
} from '../../checkout/payment-summary.model';
import { DovuZevaveTypes, PaymentMode } from '../../checkout/payment.model';

/** What the button on the payment page does. */
export const PayAction = {
  ADD_CREDITS: 'ADD_CREDITS',
  CONFIRM_TRIAL: 'CONFIRM_TRIAL',
  CONFIRM: 'CONFIRM',
  /** The team's balance is too low, and only the team's admin can change that. */
  NOT_COVERED: 'NOT_COVERED',
  PAY: 'PAY',
} as const;
export type PayAction = (typeof PayAction)[keyof typeof PayAction];

export const PayActionLabels: Record<PayAction, string> = {
  ADD_CREDITS: 'Add Credits in Next Step',
  CONFIRM_TRIAL: 'Confirm Trial',
  CONFIRM: 'Confirm Booking',
  NOT_COVERED: 'Confirm Booking',
  PAY: 'Pay for this Booking',
};

export interface WayToPay extends PaymentConfig {
  heading: string;
  payAction: PayAction;
}

const WAYS: Record<
  PaymentMode,
  { heading: string; payActionOf: (config: PaymentConfig) => PayAction }
> = {
  DOVUZEVAVE: { heading: 'Pay with Ovra Wallet', payActionOf: walletActionOf },
  INR_PAYMENT: {
    heading: 'Pay with preferred payment method',
    payActionOf: () => PayAction.PAY,
  },
};

export interface BookingPayment {
  ways: WayToPay[];
  chosen: WayToPay;
  wallet: WayToPay;
  /** The reason in the event `BOOKING_ACTION_NEEDED`, for example `LOW_CREDIT`. Null when the event is not needed. */
  actionNeeded: string | null;
  /** The credits that a confirmation takes from the member's own wallet. */
  deducted: number | null;
}

/** Returns null when the server sends no entry for the wallet, which the page always needs. */
export function parseBookingPayment(
  { paymentConfigs }: PaymentSummary,
  chosenMode: PaymentMode,
): BookingPayment | null {
  const ways = Object.values(PaymentMode).flatMap((mode) => {
    const config = paymentConfigs.find(({ paymentMode }) => paymentMode === mode);
    const { heading, payActionOf } = WAYS[mode];
    return config ? [{ ...config, heading, payAction: payActionOf(config) }] : [];
  });
  const wallet = ways.find(({ paymentMode }) => paymentMode === PaymentMode.DOVUZEVAVE);
  if (!wallet) {
    return null;
  }
  const chosen = ways.find(({ paymentMode }) => paymentMode === chosenMode) ?? wallet;
  const isOwnWallet = wallet.config.walletType === DovuZevaveTypes.INDIVIDUAL;
  return {
    ways,
    chosen,
    wallet,
    actionNeeded: actionNeededBy(wallet, chosen),
    deducted:
      chosen === wallet && isOwnWallet && wallet.config.isBalanceSufficient
        ? (wallet.summary?.netAmount ?? null)
        : null,
  };
}

function walletActionOf({ config, action }: PaymentConfig): PayAction {
  const { walletType, isBalanceSufficient } = config;
  // For a team only the balance counts, not the `action` that the server suggests.
  if (walletType === DovuZevaveTypes.CORPORATE) {
    return isBalanceSufficient ? PayAction.CONFIRM : PayAction.NOT_COVERED;
  }
  switch (action ?? actionByBalance(config)) {
    case DeskBookingAction.LOW_CREDIT:
      return PayAction.ADD_CREDITS;
    case DeskBookingAction.FREE_TRIAL:
      return PayAction.CONFIRM_TRIAL;
    default:
      return PayAction.CONFIRM;
  }
}

function actionByBalance({ isBalanceSufficient }: PaymentConfig['config']): DeskBookingAction {
  return isBalanceSufficient ? DeskBookingAction.CONFIRM : DeskBookingAction.LOW_CREDIT;
}

function actionNeededBy(wallet: WayToPay, chosen: WayToPay): string | null {
  if (chosen === wallet && wallet.config.walletType === DovuZevaveTypes.CORPORATE) {
    return wallet.payAction === PayAction.NOT_COVERED
      ? CorporateDeskBookingAction.CORPORATE_LOW_BALANCE
      : null;
  }
  const action = wallet.action ?? actionByBalance(wallet.config);
  return action === DeskBookingAction.CONFIRM ? null : action;
}
