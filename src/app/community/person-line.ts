/** "Editor at Paper Boat Press", or the one that is known. */
export function personLine({
  designation,
  company,
}: {
  designation?: string;
  company?: string;
} = {}): string {
  return [designation, company].filter(Boolean).join(' at ');
}
