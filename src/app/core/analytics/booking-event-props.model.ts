/** The properties of an event about a booking. Which of them are set depends on the product and the payment. */
export interface BookingEventProps {
  product?: string;
  reservationDates?: string[];
  noOfDays?: number;
  noOfGuests?: number;
  noOfColleagues?: number;
  isMultidateReservation?: string;
  bookingType?: string;
  paymentMode?: string;
  workspaceId?: string;
  workspaceSlug?: string;
  workspaceName?: string;
  spaceType?: string;
  meetingRoomName?: string;
  capacity?: number;
  durationInHours?: number;
  startTimeLabel?: string;
  endTimeLabel?: string;
  price?: number;
  workspaceOfferApplied?: string;
  bookingId?: string | string[];
}
