/** Returns the same day of a later month, or its last day: two months after 31 December is 28 February. */
export function monthsLater(date: Date, months: number): Date {
  const last = new Date(date.getFullYear(), date.getMonth() + months + 1, 0);
  return new Date(last.setDate(Math.min(date.getDate(), last.getDate())));
}
