const SECRET_FIELDS = new Set([
  'phone',
  'otp',
  'hashedOtp',
  'googleAccessToken',
  'appAuthToken',
  'pgSignature',
  'voucherPromoCardNumber',
]);
const MASK = '***';
/** A team's activation code stands in the path of its call. */
const ACTIVATION_CODE = /(activatewithcode\/)[^/?#\s]+/g;

/**
 * A copy without what opens an account or pays, at any depth; for everything that leaves the app or is
 * written to the console.
 */
export function maskSecrets<T>(value: T): T {
  return mask(value, new Map()) as T;
}

function mask(value: unknown, seen: Map<object, unknown>): unknown {
  if (typeof value === 'string') {
    return maskText(value);
  }
  if (typeof value !== 'object' || value === null) {
    return value;
  }
  const known = seen.get(value);
  if (known) {
    return known;
  }
  if (value instanceof FormData) {
    return mask(Object.fromEntries(value), seen);
  }
  const copy: unknown[] | Record<string, unknown> = Array.isArray(value) ? [] : {};
  seen.set(value, copy);
  // An error's message is its own, though not enumerable.
  const entries =
    value instanceof Error
      ? [['message', value.message], ...Object.entries(value)]
      : Object.entries(value);
  for (const [key, inner] of entries as [string, unknown][]) {
    const isSecret = SECRET_FIELDS.has(key) && inner !== null && inner !== undefined;
    (copy as Record<string, unknown>)[key] = isSecret ? MASK : mask(inner, seen);
  }
  return copy;
}

/** Bodies travel as JSON text too. */
function maskText(text: string): string {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(maskSecrets(JSON.parse(text) as unknown));
    } catch {
      // An ordinary text after all.
    }
  }
  return text.replace(ACTIVATION_CODE, `$1${MASK}`);
}
