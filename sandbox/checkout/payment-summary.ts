import type { PaymentSummary } from '../../src/app/checkout/payment-summary.model';
import type { CartEntityType } from '../../src/app/checkout/payment.model';
import type { ProductType } from '../../src/app/core/constants/product-type';
import type { Member } from '../members/member.model';
import {
  BASE_PRICE_PER_CREDIT,
  RUPEE_DISCOUNT_PERCENT,
  RUPEES_PER_CREDIT,
} from '../wallet/payment';
import { balanceOf } from '../wallet/wallets';

interface Purchase {
  _id: string;
  entityType: CartEntityType;
  account: ProductType;
  /** Credits to pay. */
  netAmount: number;
  isFreeTrial?: boolean;
}

/** Lists the ways to pay: credits and rupees. For a company account or a free trial, there are only credits. */
export function paymentSummary(purchase: Purchase, member: Member): PaymentSummary {
  const { _id, entityType, account, netAmount, isFreeTrial = false } = purchase;
  const balance = balanceOf(member, account);
  const isBalanceSufficient = balance >= netAmount;
  const isTeam = account === 'CORPORATE';
  return {
    paymentConfigs: [
      {
        paymentMode: 'DOVUZEVAVE',
        config: {
          walletType: isTeam ? 'CORPORATE' : 'INDIVIDUAL',
          isBalanceSufficient,
          addInfo: { balance, creditsNeeded: Math.max(0, netAmount - balance) },
        },
        action: isFreeTrial ? 'FREE_TRIAL' : isBalanceSufficient ? 'CONFIRM' : 'LOW_CREDIT',
        summary: { netAmount },
        ...(!isTeam && {
          description: 'Book in one tap',
          additionalInfo: { texts: ['Instant confirmation', 'Instant refund'] },
        }),
      },
      ...(isTeam || isFreeTrial
        ? []
        : [
            {
              paymentMode: 'INR_PAYMENT' as const,
              config: { entityId: _id, entityType },
              description: 'UPI, cards and net banking',
              summary: { netAmount: netAmount * RUPEES_PER_CREDIT },
              additionalInfo: { texts: ['Refund within 5 to 7 business days'] },
            },
          ]),
    ],
    metaData: {
      creditsRequiredForBooking: netAmount,
      grossAmount: netAmount * BASE_PRICE_PER_CREDIT,
      discount: RUPEE_DISCOUNT_PERCENT,
      netAmount: netAmount * RUPEES_PER_CREDIT,
      basePricePerCredit: BASE_PRICE_PER_CREDIT,
      isPromotionAvailable: !isTeam && !isFreeTrial,
    },
  };
}
