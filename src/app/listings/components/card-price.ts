/*
 * Turns the pricing config of a card into the texts it shows. The product decides which pair of
 * prices is read, per hour or per day, and both kinds then pass through the same comparison and
 * formatting.
 */
import type { MeetingRoomInventory, WorkspacePricePlan } from '../../catalogue/workspace.model';
import { ProductType } from '../../core/constants/product-type';
import { formatCredits } from '../../ui/credits-label/credits-label.component';
import type { WorkspaceCardPricingConfig } from './workspace-card-pricing.model';

export interface CardPrice {
  title: string;
  /** Null when the plan has no price. */
  price: string | null;
  /** The crossed-out price: the list price of a reduced plan, or the price that a free trial saves. */
  formerPrice: string | null;
  cycle: string;
  offer?: string;
  isFree: boolean;
}

export function priceOf({
  pricePlan = {},
  product,
  isFreeTrialAvailable = false,
  priceTitle,
}: WorkspaceCardPricingConfig): CardPrice {
  const isHourly = product === ProductType.MEETING_ROOM;
  // The cast is not checked at run time: a plan passed with `MEETING_ROOM` must carry the hourly
  // fields, or the price comes out as null.
  const [price, rackPrice] = isHourly
    ? hourlyPricesOf(pricePlan as MeetingRoomInventory)
    : dailyPricesOf(pricePlan);
  // A missing list price counts as 0 and so gives no reduction. 400 against 300 is reduced, 300
  // against 300 is not.
  const isReduced = price !== undefined && (rackPrice ?? 0) > price;
  // A free trial strikes out the daily price itself: 300 without a list price gives '300' as both
  // `price` and `formerPrice`. An hourly price needs a real reduction.
  const isStruck = isReduced || (isFreeTrialAvailable && !isHourly && price !== undefined);
  return {
    title: priceTitle || 'Price',
    price: price === undefined ? null : formatCredits(price),
    formerPrice: isStruck ? formatCredits(isReduced ? rackPrice : price) : null,
    cycle: isHourly ? 'credits/hour' : 'credits/day',
    offer: isFreeTrialAvailable ? 'Free Trial' : pricePlan.offerTag,
    isFree: isFreeTrialAvailable,
  };
}

const dailyPricesOf = ({ price, rackPrice }: WorkspacePricePlan) => [price, rackPrice] as const;
const hourlyPricesOf = ({ pricePerHour, rackPricePerHour }: MeetingRoomInventory) =>
  [pricePerHour, rackPricePerHour] as const;
