/** A route that came with a room, for the day that the member has in mind. */
export function withSelectedDate(url: string, selectedDate: string | null | undefined): string {
  return selectedDate && !url.includes('selectedDate=')
    ? `${url}${url.includes('?') ? '&' : '?'}selectedDate=${encodeURIComponent(selectedDate)}`
    : url;
}
