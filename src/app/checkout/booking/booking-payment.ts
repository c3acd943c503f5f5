import {
  CorporateDeskBookingAction,
  DeskBookingAction,
  type PaymentConfig,
  type PaymentSummary,
} from '../payment-summary.model';
import { DovuZevaveTypes, PaymentMode } from '../payment.model';

/** What the one button of the payment step does. */
export const PayAction = {
  ADD_CREDITS: 'ADD_CREDITS',
  CONFIRM_TRIAL: 'CONFIRM_TRIAL',
  CONFIRM: 'CONFIRM',
  /** The team's balance is short, and only its admin can change that. */
  NOT_COVERED: 'NOT_COVERED',
  PAY: 'PAY',
} as const;
export type PayAction = (typeof PayAction)[keyof typeof PayAction];

export interface BookingPayment {
  wallet: PaymentConfig;
  rupees: PaymentConfig | null;
  mode: PaymentMode;
  action: PayAction;
  /** What stands between the member and the booking, as events call it. */
  actionNeeded: string | null;
  /** The credits that a confirmation takes from the member's own wallet. */
  deducted: number | null;
}

const ACTIONS: Partial<Record<string, PayAction>> = {
  [CorporateDeskBookingAction.CORPORATE_LOW_BALANCE]: PayAction.NOT_COVERED,
  [DeskBookingAction.LOW_CREDIT]: PayAction.ADD_CREDITS,
  [DeskBookingAction.FREE_TRIAL]: PayAction.CONFIRM_TRIAL,
};

/** Null without a wallet entry, from which everything else follows. */
export function parseBookingPayment(
  { paymentConfigs }: PaymentSummary,
  chosenMode: PaymentMode,
): BookingPayment | null {
  const wallet = paymentConfigs.find(({ paymentMode }) => paymentMode === PaymentMode.DOVUZEVAVE);
  const rupees =
    paymentConfigs.find(({ paymentMode }) => paymentMode === PaymentMode.INR_PAYMENT) ?? null;
  if (!wallet) {
    return null;
  }
  const mode = rupees ? chosenMode : PaymentMode.DOVUZEVAVE;
  const isWalletMode = mode === PaymentMode.DOVUZEVAVE;
  const { walletType, isBalanceSufficient } = wallet.config;
  // A team's balance counts for more than what the server suggests.
  const situation =
    isWalletMode && walletType === DovuZevaveTypes.CORPORATE
      ? isBalanceSufficient
        ? CorporateDeskBookingAction.CORPORATE_CONFIRM
        : CorporateDeskBookingAction.CORPORATE_LOW_BALANCE
      : wallet.action;
  return {
    wallet,
    rupees,
    mode,
    action: isWalletMode ? (ACTIONS[situation ?? ''] ?? PayAction.CONFIRM) : PayAction.PAY,
    actionNeeded: situation && ACTIONS[situation] ? situation : null,
    deducted:
      isWalletMode && walletType === DovuZevaveTypes.INDIVIDUAL && isBalanceSufficient
        ? (wallet.summary?.netAmount ?? 0)
        : null,
  };
}
