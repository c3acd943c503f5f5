/** Returns "1.23 kms away" or "850 mtrs away", or null when the distance is unknown. */
export function parseDistance(metres?: number): string | null {
  if (!metres) {
    return null;
  }
  return metres > 1000
    ? `${Math.round(metres / 10) / 100} kms away`
    : `${Math.round(metres)} mtrs away`;
}
