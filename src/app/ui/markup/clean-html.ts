import DOMPurify from 'dompurify';

/** Keeps tags, classes and inline styles; scripts, event handlers and script addresses go. */
export function cleanHtml(markup: string): string {
  return DOMPurify.sanitize(markup, { ADD_ATTR: ['target'] });
}
