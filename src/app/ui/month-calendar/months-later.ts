/** Returns the same day of a later month, or its last day if it is shorter: one month after 31 March is 30 April. */
export function monthsLater(date: Date, months: number): Date {
  const last = new Date(date.getFullYear(), date.getMonth() + months + 1, 0);
  return new Date(last.setDate(Math.min(date.getDate(), last.getDate())));
}
