/** "1.23 kms away", "850 mtrs away", or nothing for a distance that is not known. */
export function parseDistance(metres?: number): string | null {
  if (!metres) {
    return null;
  }
  return metres > 1000
    ? `${Math.round(metres / 10) / 100} kms away`
    : `${Math.round(metres)} mtrs away`;
}
