import type {
  DeskPrebookingCalendarDate,
  DeskPrebookingSummary,
  PolicyBlock,
} from '../../src/app/reservations/desks/desk-prebooking.model';
import { closure, modifiedHours } from '../catalogue/opening';
import { workspaceRecord } from '../catalogue/workspace-records';
import { appliedCoupon, couponsFor } from '../checkout/coupons';
import { pick } from '../http/pick';
import { addDays, dateText, type Day, dayOf, today, weekday } from '../time/days';
import { cancellationPolicy, cancellationSummary } from '../workspace-details/policies';
import { deskPurchase, isFreeTrial, type Prebooking, priceOf } from './prebookings';

const CALENDAR_DAYS = 32;
const MOST_GUESTS = 4;
const SATURDAY = 6;

export function summaryOf(prebooking: Prebooking): DeskPrebookingSummary {
  const { _id, space, dates, members, account, couponCode } = prebooking;
  const isTrial = isFreeTrial(prebooking);
  const { selling, discount, net } = priceOf(prebooking);
  const coupon = couponsFor(deskPurchase(prebooking))
    .map((offered) => offered.coupon)
    .find(({ couponConfig }) => couponConfig.code === couponCode);
  const workspace = workspaceRecord(space);
  const perDate = dates.length ? selling / dates.length : 0;
  const share = dates.length ? discount / dates.length : 0;
  return {
    deskPrebooking: {
      _id,
      workspace: {
        ...pick(workspace, '_id', 'slug', 'name', 'buildingName', 'spaceType', 'location', 'city'),
        tavloworkspace: pick(
          workspace.tavloworkspace!,
          'groupedWorkHours',
          'rawWorkHours',
          'spaceCategory',
          'blockReserve',
        ),
      },
      tavloinventory: { _id: `desk-${space.slug}` },
      dates,
      members,
      selectedAccount: account,
      isFreeTrial: isTrial,
    },
    reservationConfig: {
      isMultidateReservationEnabled: !isTrial,
      isSelflessEnabled: !isTrial,
      guestReservation: { enabled: !isTrial, maxGuestSelectionCount: MOST_GUESTS },
    },
    pricing: {
      price: space.price,
      ...(space.rackPrice > space.price && { rackPrice: space.rackPrice }),
      sellingAmount: selling,
      discount: isTrial ? 0 : discount,
      netAmount: net,
      ...(coupon && { appliedCoupon: appliedCoupon(coupon) }),
      breakup: Object.fromEntries(
        dates.map((date) => [
          date,
          {
            price: perDate,
            discountedPrice: perDate - share,
            discount: share,
            isCampaignPromo: !!coupon,
          },
        ]),
      ),
    },
    ...(!isTrial && { cancellationPolicy: policyBlock('INDIVIDUAL') }),
    ...(space.kind === 'workcafe' && {
      coverChargePolicy: {
        data: {
          dataList: [
            { texts: ['Half of what you pay for the desk can be spent on food and drinks.'] },
          ],
        },
      },
    }),
    datewiseCancellationPolicy: Object.fromEntries(
      dates.map((date) => {
        const day = dayOf(date);
        const cancellable = !isTrial && day > today();
        return [date, { cancellable, ...(cancellable && { deadline: dateText(day) }) }];
      }),
    ),
  };
}

export function policyBlock(product: 'INDIVIDUAL' | 'MEETING_ROOM'): PolicyBlock {
  const dataList = cancellationPolicy(product).flatMap((section) => section.dataList);
  return { data: { content: cancellationSummary(product), dataList } };
}

/** Lists the days that the calendar shows, from today on. */
export function calendarOf({ space }: Prebooking): DeskPrebookingCalendarDate[] {
  return Array.from({ length: CALENDAR_DAYS }, (_, i) => calendarDay(space, addDays(today(), i)));
}

function calendarDay(space: Prebooking['space'], day: Day): DeskPrebookingCalendarDate {
  const reason = closure(space, day);
  if (reason) {
    return { date: dateText(day), status: 'Unavailable', subStatus: reason, description: reason };
  }
  const workHours = modifiedHours(space, day);
  const isFillingFast = weekday(day) === 1 && day > today();
  return {
    date: dateText(day),
    status: 'Available',
    ...(workHours
      ? { subStatus: 'Modified', details: { workHours } }
      : isFillingFast && { subStatus: 'Filling Fast', description: 'Few desks left' }),
    ...(weekday(day) === SATURDAY && {
      promotionalDetails: [{ title: 'Slow Saturday', description: 'A hot drink is on the house' }],
    }),
  };
}
