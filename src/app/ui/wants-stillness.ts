/** The member has asked the phone for less movement. */
export function wantsStillness(): boolean {
  return 'matchMedia' in window && matchMedia('(prefers-reduced-motion: reduce)').matches;
}
