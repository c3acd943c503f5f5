/*
 * Confirms a desk prebooking through the shared wallet flow and describes the result for
 * analytics. The service itself only supplies what is special to desks: the request, the path of
 * the success page, the event data and the way a failure is shown. WalletConfirmationService
 * receives these as callbacks and decides which of them to run. The parser is a plain function
 * without injected services, so it can also be used on its own.
 */
import { inject, Injectable } from '@angular/core';

import { getWorkspaceDisplayName } from '../catalogue/workspaces-parser';
import { DeskFailureService } from '../reservations/desks/desk-failure.service';
import type {
  DeskBookingConfirmation,
  DeskReservationError,
} from '../reservations/desks/desk-prebooking.model';
import { TavloReservationService } from '../reservations/desks/tavlo-reservation.service';
import type { BookingEventProps } from '../core/analytics/booking-event-props.model';
import { BookingMemberType } from '../reservations/booking-member-type';
import { ProductType } from '../core/constants/product-type';
import { logError } from '../core/errors/console';
import { WalletConfirmationService } from '../reservations/booking/wallet-confirmation.service';

/** Books the desks of a prebooking, and pays for them from the wallet. */
@Injectable({ providedIn: 'root' })
export class TavloReservationConfirmationService {
  private readonly desks = inject(TavloReservationService);
  private readonly failures = inject(DeskFailureService);
  private readonly wallet = inject(WalletConfirmationService);

  confirmDeskReservationWithWallet(id: string): Promise<void> {
    // The request is handed over without a subscription here, so the wallet flow controls when it
    // starts.
    return this.wallet.confirm(this.desks.confirmDeskBooking(id), {
      product: ProductType.INDIVIDUAL,
      // Without a batch id this gives no path, and the spec expects such an answer to end as an
      // unknown result. The encoding keeps characters such as "/" in an id from changing the
      // route.
      successPathOf: ({ batchId }) =>
        batchId && `/tavlo/book/success/${encodeURIComponent(batchId)}`,
      describe: parseSuccessEventPayload,
      // The refused confirmation can be absent, or can lack a workspace, for example after a lost
      // answer. The workspace id is then undefined and the error is still shown.
      showFailure: (error, refused) => {
        this.failures.handleDeskReservationError(error as DeskReservationError | undefined, {
          workspaceId: refused?.workspace?._id,
        });
      },
    });
  }
}

/** Returns an empty event when the confirmation has no workspace or no reservations. */
export function parseSuccessEventPayload(
  confirmation: Partial<DeskBookingConfirmation> | undefined,
): BookingEventProps {
  const { workspace, reservations } = confirmation ?? {};
  if (!workspace || !reservations) {
    logError('A confirmed booking without workspace or reservations');
    return {};
  }
  // Counts the reservations whose member has one of the given types. One user guest and one
  // corporate guest give 2 when both types are passed.
  const countOf = (...types: BookingMemberType[]) =>
    reservations.filter(({ member }) => types.includes(member.type)).length;
  // Takes the first reservation with a code that is not empty, so one offer is reported even if
  // several reservations have one. If there is none, the spread below leaves the property out
  // altogether.
  const offer = reservations.find(({ campaignPromoCode }) => campaignPromoCode);
  return {
    product: ProductType.INDIVIDUAL,
    reservationDates: reservations.map(({ reservationDate }) => reservationDate),
    noOfDays: reservations.length,
    noOfGuests: countOf(BookingMemberType.CORPORATE_GUEST, BookingMemberType.USER_GUEST),
    noOfColleagues: countOf(BookingMemberType.COLLEAGUE),
    bookingType: 'Subscription',
    workspaceId: workspace._id,
    workspaceSlug: workspace.slug,
    workspaceName: getWorkspaceDisplayName(workspace),
    spaceType: workspace.spaceType,
    ...(offer && { workspaceOfferApplied: offer.campaignPromoCode }),
    bookingId: reservations.map(({ _id }) => _id),
  };
}
