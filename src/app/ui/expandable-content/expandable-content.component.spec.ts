import { TestBed } from '@angular/core/testing';

import { ExpandableContentComponent } from './expandable-content.component';
import { highlightMarkup, highlightText } from './highlight';

const tag = (text: string) => `<span class="highlight">${text}</span>`;
const link = (text: string, scheme = '') =>
  `<a href="${scheme}${text}" target="_blank">${text}</a>`;

describe('marks in a text', () => {
  it.each([
    ['#yoga and (#team_2)', `${tag('#yoga')} and (${tag('#team_2')})`],
    ['in #2020, or a#b', 'in #2020, or a#b'],
    ['See https://ovra.test/a?b=1.', `See ${link('https://ovra.test/a?b=1')}.`],
    [
      'priya.nair@mail.co.in, https://ovra.test.',
      `${link('priya.nair@mail.co.in', 'mailto:')}, ${link('https://ovra.test')}.`,
    ],
    // A hashtag and an e-mail address inside a web address are part of its link.
    ['https://ovra.test/#team/asha@mail.com', link('https://ovra.test/#team/asha@mail.com')],
    [
      '<img src=x onerror="a()"> & #me',
      `&lt;img src=x onerror=&quot;a()&quot;&gt; &amp; ${tag('#me')}`,
    ],
  ])('%s', (text, html) => {
    expect(highlightText(text)).toBe(html);
  });

  it('are looked for between the tags of a text with markup, and never in its links', () => {
    expect(
      highlightMarkup(
        '<b style="color:#fff">#hall</b> &#39;A&amp;B&#39; <a href="https://a.test">#hall</a>',
      ),
    ).toBe(
      `<b style="color:#fff">${tag('#hall')}</b> 'A&amp;B' <a href="https://a.test">#hall</a>`,
    );
  });

  it.each([
    'a'.repeat(40_000),
    'a.'.repeat(20_000),
    `a@${'b.'.repeat(20_000)}`,
    '#-'.repeat(20_000),
    'http://!'.repeat(5_000),
  ])('are found at once in 40,000 letters', (text) => {
    const start = performance.now();
    highlightText(text);
    expect(performance.now() - start).toBeLessThan(200);
  });
});

describe('a long text', () => {
  const sentence = `${'x'.repeat(88)}n.`;

  function show(inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(ExpandableContentComponent);
    for (const [name, value] of Object.entries(inputs)) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    return {
      fixture,
      text: () => element.querySelector('div')?.textContent,
      more: () => element.querySelector('button'),
    };
  }

  it.each([
    ['is whole when it is short', sentence, 280, sentence],
    ['keeps the sentence that passes the limit', sentence.repeat(5), 280, sentence.repeat(4)],
    ['takes its limit as digits', sentence.repeat(5), '100', sentence.repeat(2)],
    ['without a full stop stays whole', 'x'.repeat(400), 280, 'x'.repeat(400)],
  ])('%s', (_, text, limit, shown) => {
    const view = show({ text, limit });
    expect(view.text()).toBe(shown);
    expect(view.more() !== null).toBe(shown !== text);
  });

  it('opens whole without a tap on the card around it, until the next text', () => {
    const text = sentence.repeat(5);
    const { fixture, text: shown, more } = show({ text });
    const cardTap = vi.fn();
    (fixture.nativeElement as HTMLElement).addEventListener('click', cardTap);

    more()!.click();
    fixture.detectChanges();
    expect(shown()).toBe(text);
    expect(more()).toBeNull();
    expect(cardTap).not.toHaveBeenCalled();

    fixture.componentRef.setInput('text', '');
    fixture.detectChanges();
    expect(shown()).toBe(text);
    fixture.componentRef.setInput('text', `New. ${text}`);
    fixture.detectChanges();
    expect(more()).not.toBeNull();
  });
});
