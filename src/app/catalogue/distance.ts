/** Returns "1.23 kms away" or "850 mtrs away", for example. Null when the distance is unknown or 0. */
export function parseDistance(metres?: number): string | null {
  if (!metres) {
    return null;
  }
  return metres > 1000
    ? `${Math.round(metres / 10) / 100} kms away`
    : `${Math.round(metres)} mtrs away`;
}
