import type { CartEntityType, DovuZevaveTypes, PaymentMode } from './payment.model';

/** The next step when the member's own wallet pays. */
export const DeskBookingAction = {
  LOW_CREDIT: 'LOW_CREDIT',
  FREE_TRIAL: 'FREE_TRIAL',
  CONFIRM: 'CONFIRM',
} as const;
export type DeskBookingAction = (typeof DeskBookingAction)[keyof typeof DeskBookingAction];

/** The reason that analytics gets when a team's wallet cannot pay. `CORPORATE_CONFIRM` is never sent. */
export const CorporateDeskBookingAction = {
  CORPORATE_LOW_BALANCE: 'CORPORATE_LOW_BALANCE',
  CORPORATE_CONFIRM: 'CORPORATE_CONFIRM',
} as const;
export type CorporateDeskBookingAction =
  (typeof CorporateDeskBookingAction)[keyof typeof CorporateDeskBookingAction];

/** One way to pay for a booking, as the server describes it. */
export interface PaymentConfig {
  paymentMode: PaymentMode;
  config: {
    walletType?: DovuZevaveTypes;
    isBalanceSufficient?: boolean;
    addInfo?: { balance?: number; creditsNeeded?: number };
    entityId?: string;
    entityType?: CartEntityType;
  };
  action?: DeskBookingAction;
  description?: string;
  coupon?: { description?: string };
  summary?: { netAmount?: number; [field: string]: unknown };
  additionalInfo?: { texts?: string[] };
}

export interface PaymentSummaryMetaData {
  creditsRequiredForBooking?: number;
  /** Rupees before the discount. */
  grossAmount?: number;
  /** In percent. */
  discount?: number;
  netAmount?: number;
  basePricePerCredit?: number;
  isPromotionAvailable?: boolean;
}

export interface PaymentSummary {
  /** At most one for each `PaymentMode`. */
  paymentConfigs: PaymentConfig[];
  metaData?: PaymentSummaryMetaData;
}
