import { RegexPatterns } from '../../core/constants/patterns';

interface Mark {
  start: number;
  text: string;
  wrap: (escaped: string) => string;
}

const link = (address: string) => (escaped: string) =>
  `<a href="${address}${escaped}" target="_blank">${escaped}</a>`;

const KINDS = [
  {
    pattern: RegexPatterns.regexHashtagConstructor,
    wrap: (escaped: string) => `<span class="highlight">${escaped}</span>`,
  },
  { pattern: RegexPatterns.regexUrlConstructor, wrap: link('') },
  { pattern: RegexPatterns.regexEmailConstructor, wrap: link('mailto:') },
];

const ENTITIES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/** Turns plain text into HTML with coloured hashtags, and with links for web and e-mail addresses. */
export function highlightText(text: string): string {
  let html = '';
  let done = 0;
  for (const mark of marksIn(text)) {
    // If two marks overlap, only the one that begins first is used.
    if (mark.start >= done) {
      html += escape(text.slice(done, mark.start)) + mark.wrap(escape(mark.text));
      done = mark.start + mark.text.length;
    }
  }
  return html + escape(text.slice(done));
}

/** Marks hashtags and addresses in a text that has markup. The existing tags and links stay as they are. */
export function highlightMarkup(markup: string): string {
  // Parsed into a separate document, the text runs no scripts and loads no pictures.
  const { body } = new DOMParser().parseFromString(markup, 'text/html');
  const walker = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) {
    texts.push(walker.currentNode as Text);
  }
  for (const text of texts) {
    if (!text.parentElement?.closest('a')) {
      const marked = document.createElement('template');
      marked.innerHTML = highlightText(text.data);
      text.replaceWith(marked.content);
    }
  }
  return body.innerHTML;
}

function marksIn(text: string): Mark[] {
  return KINDS.flatMap(({ pattern, wrap }) =>
    Array.from(text.matchAll(pattern), (found) => ({ start: found.index, text: found[0], wrap })),
  ).sort((one, other) => one.start - other.start);
}

function escape(text: string): string {
  return text.replace(/[&<>"']/g, (character) => ENTITIES[character] ?? character);
}
