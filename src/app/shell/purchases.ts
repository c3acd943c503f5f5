import { DeskPurchase } from '../desk-booking/desk-purchase';
import { CreditsPurchase } from '../wallet/credits-purchase';

/** Everything that a cart can pay for. */
export const purchases = [DeskPurchase, CreditsPurchase];
