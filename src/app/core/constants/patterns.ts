import { MIN_NAME_LENGTH } from './app-limits';

export const RegexPatterns = {
  regexPhone: /^0?[6-9][0-9]{9}$/,
  /** Each repeated part starts with a separator: without it, the check of a long text would freeze the page. */
  regexEmail: /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,7}$/,
  regexName: /* @__PURE__ */ new RegExp(`^[a-zA-Z\\s]{${MIN_NAME_LENGTH},}$`),
  regexOtp: /^\d+$/,
  regexGst: /^[0-9]{2}[A-Z]{5}[0-9]{4}[A-Z][1-9A-Z]Z[0-9A-Z]$/,
  regexCredit: /^[1-9][0-9]{0,4}$/,

  // These patterns find parts of a longer text.
  regexHashtagConstructor: /\B#[a-z1-9_-]+\b/gi,
  regexUrlConstructor: /(?:https?|ftp|file):\/\/[-a-z0-9+&@#/%?=~_|!:,.;]*[-a-z0-9+&@#/%=~_|]/gi,
  /**
   * Finds "a@b.com" in "a@b.com.Thanks", because the capital letter begins the next sentence. The limit before the "@"
   * keeps the search fast in long words.
   */
  regexEmailConstructor: /\w(?:\.?[\w+'-]){0,63}@(?:[\w-]+\.)+(?:[a-z]{2,}|[A-Z]{2,})/g,
} as const;
