const SECRET_FIELDS = new Set([
  'phone',
  'otp',
  'hashedOtp',
  'googleAccessToken',
  'appAuthToken',
  'pgSignature',
  'razorpay_signature',
  'voucherPromoCardNumber',
  'gstNumber',
]);
const MASK = '***';
/** Paths that end in a team's activation code or in a member's number. */
const SECRET_IN_PATH = /(activatewithcode\/|acceptedreferral\/)[^/?#\s:]+/g;
/** Addresses carry fields too, "phone=98…" or whole records, whose marks may be encoded more than once. */
const SECRET_IN_TEXT = new RegExp(
  String.raw`((?:^|[^a-z])(?:${[...SECRET_FIELDS].join('|')})(?:%(?:25)*22|\\?")?(?:%(?:25)*3a|[:=])\s?(?:%(?:25)*22|\\?")?)[^&%"\\,;}\s]+`,
  'gi',
);
/** Some reports hold live objects of the framework, which lead on and on. */
const DEEPEST = 12;

/**
 * A copy without what opens an account, pays or names a document, at any depth; for everything that leaves the app or is
 * written to the console.
 */
export function maskSecrets<T>(value: T): T {
  return mask(value, new Map(), 0) as T;
}

function mask(value: unknown, seen: Map<object, unknown>, depth: number): unknown {
  if (typeof value === 'string') {
    return maskText(value);
  }
  if (typeof value !== 'object' || value === null || value instanceof Date) {
    return value;
  }
  if (depth > DEEPEST) {
    return '…';
  }
  if (value instanceof FormData) {
    return mask(Object.fromEntries(value), seen, depth);
  }
  const known = seen.get(value);
  if (known) {
    return known;
  }
  const copy = emptyCopy(value);
  seen.set(value, copy);
  const isActivation = 'url' in value && String(value.url).includes('activatewithcode/');
  for (const [key, inner] of Object.entries(value) as [string, unknown][]) {
    const isSecret =
      SECRET_FIELDS.has(key) || (isActivation && key === 'body' && typeof inner === 'string');
    copy[key] =
      isSecret && inner !== null && inner !== undefined ? MASK : mask(inner, seen, depth + 1);
  }
  return copy;
}

/** An error keeps its trace, or nobody can use it. */
function emptyCopy(value: object): Record<string, unknown> {
  if (value instanceof Error) {
    const copy = new Error(maskText(value.message));
    copy.name = value.name;
    copy.stack = value.stack && maskText(value.stack);
    return copy as unknown as Record<string, unknown>;
  }
  return (Array.isArray(value) ? [] : {}) as Record<string, unknown>;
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
  return text.replace(SECRET_IN_PATH, `$1${MASK}`).replace(SECRET_IN_TEXT, `$1${MASK}`);
}
