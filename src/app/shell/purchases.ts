import { DeskPurchase } from '../desk-booking/desk-purchase';
import { MeetingRoomPurchase } from '../meeting-room-booking/meeting-room-purchase';
import { CreditsPurchase } from '../wallet/credits-purchase';

/** Everything that a cart can pay for. */
export const purchases = [DeskPurchase, MeetingRoomPurchase, CreditsPurchase];
