/** Cuts a text that is longer than `limit` after the first full stop beyond it. */
export function cutToSentences(text: string, limit: number): string {
  if (text.length <= limit) {
    return text;
  }
  const [first = '', ...others] = text.split('.');
  let cut = first;
  for (const sentence of others) {
    if (cut.length >= limit) {
      break;
    }
    cut += `.${sentence}`;
  }
  cut += '.';
  return cut.length < text.length ? cut : text;
}
