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
/** Paths that end in a team's activation code or in a phone number. */
const SECRET_IN_PATH = /(activatewithcode\/|acceptedreferral\/)[^/?#\s:]+/g;
/** Secret fields inside a text, such as "phone=98…" or JSON in an address, which may be URL-encoded more than once. */
const SECRET_IN_TEXT = new RegExp(
  String.raw`((?:^|[^a-z])(?:${[...SECRET_FIELDS].join('|')})(?:%(?:25)*22|\\?")?(?:%(?:25)*3a|[:=])\s?(?:%(?:25)*22|\\?")?)[^&%"\\,;}\s]+`,
  'gi',
);
/** Objects below this level are left out. Some reports contain objects of Angular, which are nested very deeply. */
const DEEPEST = 12;

/**
 * Returns a copy in which phone numbers, codes, tokens and other secrets are replaced by `MASK`. Use it for all error
 * reports and for everything that is written to the console.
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

/** Returns an empty object or list. An error keeps its name, message and stack, because developers need them. */
function emptyCopy(value: object): Record<string, unknown> {
  if (value instanceof Error) {
    const copy = new Error(maskText(value.message));
    copy.name = value.name;
    copy.stack = value.stack && maskText(value.stack);
    return copy as unknown as Record<string, unknown>;
  }
  return (Array.isArray(value) ? [] : {}) as Record<string, unknown>;
}

/** Masks a text. If it is JSON, as many request bodies are, masks the fields in it. */
function maskText(text: string): string {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(maskSecrets(JSON.parse(text) as unknown));
    } catch {
      // The text only looked like JSON.
    }
  }
  return text.replace(SECRET_IN_PATH, `$1${MASK}`).replace(SECRET_IN_TEXT, `$1${MASK}`);
}
