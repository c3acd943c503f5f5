import DOMPurify from 'dompurify';

/** A web page opens beside the app and gets no hold of it. */
DOMPurify.addHook('afterSanitizeAttributes', (node) => {
  if (node instanceof HTMLAnchorElement && node.host && node.host !== location.host) {
    node.target = '_blank';
    node.rel = 'noopener';
  }
});

/** A style sheet reaches the whole app, and a field asks for what only the app may ask. */
const FORBID_TAGS = ['style', 'dialog', 'form', 'input', 'textarea', 'select', 'button'];

/** Keeps tags, classes and inline styles; scripts, event handlers and script addresses go. */
export function cleanHtml(markup: string): string {
  return DOMPurify.sanitize(markup, { FORBID_TAGS });
}
