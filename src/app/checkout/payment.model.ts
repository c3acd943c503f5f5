export const PaymentMode = { DOVUZEVAVE: 'DOVUZEVAVE', INR_PAYMENT: 'INR_PAYMENT' } as const;
export type PaymentMode = (typeof PaymentMode)[keyof typeof PaymentMode];

/** Whose wallet pays: the member's own, or that of their team. */
export const DovuZevaveTypes = { INDIVIDUAL: 'INDIVIDUAL', CORPORATE: 'CORPORATE' } as const;
export type DovuZevaveTypes = (typeof DovuZevaveTypes)[keyof typeof DovuZevaveTypes];

export const PaymentProvider = { RAZORPAY: 'RAZORPAY', ZERO_AMT_TX: 'ZERO_AMT_TX' } as const;
export type PaymentProvider = (typeof PaymentProvider)[keyof typeof PaymentProvider];

export const CartErrorCode = { CART_NOT_FOUND: 'CART_NOT_FOUND' } as const;

/** What a cart item pays for. */
export const CartEntityType = {
  DESK_PREBOOKING: 'DESK_PREBOOKING',
  MEETING_ROOM_RESERVATION: 'MEETING_ROOM_RESERVATION',
  TAVLO_RECHARGE_PRICEPLAN: 'TAVLO_RECHARGE_PRICEPLAN',
} as const;
export type CartEntityType = (typeof CartEntityType)[keyof typeof CartEntityType];

export const CouponValueType = { PERCENTAGE: 'PERCENTAGE', FIXED: 'FIXED' } as const;
export type CouponValueType = (typeof CouponValueType)[keyof typeof CouponValueType];

export interface CartItemInput {
  _id: string;
  entityType: CartEntityType;
  /** The number of credits, for a recharge only. */
  units?: number;
  quantity: 1;
}

export interface CartItemSwitchRequest {
  item: { from: CartItemInput; to: CartItemInput };
}

/** The amounts of a bill, in rupees. */
export type BillAmount =
  | 'grossAmount'
  | 'discountAmount'
  | 'promotionDiscountAmount'
  | 'netAmount'
  | 'miscellaneousFees'
  | 'miscellaneousFeesTax'
  | 'totalAmount';

export interface CartSummary extends Partial<Record<BillAmount, number>> {
  grossAmount: number;
  totalAmount: number;
  discountPercentage?: number;
  netAmountBeforePromo?: number;
  promotionDiscountPercentage?: number;
  tax?: { total?: { percentage: number; value: number } };
}

export interface CartItem {
  _id: string;
  entityType: CartEntityType;
  credits?: number;
  /** HTML texts that explain the lines of the bill. */
  additionalInfo?: Partial<Record<BillAmount | 'tax', string>>;
}

export interface CartGstDetails {
  _id?: string;
  company?: string;
  gstNumber?: string;
  address?: string;
}

export interface Cart {
  _id: string;
  cartConfig: {
    /** Always one item, because the app pays for one thing at a time. */
    items: CartItem[];
    summary: CartSummary;
    couponConfig?: { code?: string };
  };
  gstDetails?: CartGstDetails | null;
}

export interface CheckoutTransaction {
  transactionId?: string;
  providerId: PaymentProvider;
  razorpayOrderId?: string;
}

export interface TransactionCompleteRequest {
  transactionId: string;
  pgPaymentId?: string;
  pgSignature?: string;
  pgOrderId?: string;
}

export interface PricePlanList {
  _id: string;
  entityType: CartEntityType;
  pricePerCredit?: number;
  pricePlans?: PricePlan[];
}

export interface PricePlan {
  credits: number;
  grossAmount?: number;
  netAmount: number;
  discountPercentage?: number;
  promotionalDiscountedPrice?: number;
  isPreferredPlan?: boolean;
}

export interface BestCouponInfo {
  discountedPrice: number;
  /** Missing when no coupon lowers the price. */
  couponPromo?: { couponConfig: { code: string }; tnc?: string[] };
}

/** The coupons for a booking or a cart, as the server sends them. `couponsIn` leaves out incomplete ones. */
export interface CampaignPromoList {
  coupons?: {
    coupon?: Partial<CampaignPromoCoupon['coupon']>;
    eligibility?: CampaignPromoCoupon['eligibility'];
  }[];
}

export interface CampaignPromoCoupon {
  coupon: { couponConfig: CouponConfig; displayText?: string; description?: string };
  eligibility: { eligible: boolean; reason?: string };
}

export interface CouponConfig {
  code: string;
  validTill?: string;
  couponValue?: { valueType: CouponValueType; value: number; maxDiscountAmount?: number };
}
