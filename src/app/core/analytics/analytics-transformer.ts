/** The properties of events about reviews. The analytics services expect their names in lower case. */
export interface ReservationEventProps {
  bookingid: string;
  workspaceid: string;
  workspacename: string;
  workspaceslug: string;
}

export function transformReservation({
  _id,
  workspace,
}: {
  _id: string;
  workspace: { _id: string; name: string; slug: string };
}): ReservationEventProps {
  return {
    bookingid: _id,
    workspaceid: workspace._id,
    workspacename: workspace.name,
    workspaceslug: workspace.slug,
  };
}
