import DOMPurify from 'dompurify';

/** Links to other websites open in a new window, and those websites get no access to the app. */
DOMPurify.addHook('afterSanitizeAttributes', (node) => {
  if (node instanceof HTMLAnchorElement && node.host && node.host !== location.host) {
    node.target = '_blank';
    node.rel = 'noopener';
  }
});

/** A `<style>` would change the whole app, and a form could ask members for their data in the app's name. */
const FORBID_TAGS = ['style', 'dialog', 'form', 'input', 'textarea', 'select', 'button'];

/** Removes scripts, event handlers, `javascript:` addresses and `FORBID_TAGS`. Keeps classes and inline styles. */
export function cleanHtml(markup: string): string {
  return DOMPurify.sanitize(markup, { FORBID_TAGS });
}
