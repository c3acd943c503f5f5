import { TestBed } from '@angular/core/testing';

import { ExpandableContentComponent } from './expandable-content.component';
import { highlightMarkup, highlightText } from './highlight';

const tag = (text: string) => `<span class="highlight">${text}</span>`;
const link = (text: string, scheme = '') =>
  `<a href="${scheme}${text}" target="_blank">${text}</a>`;

describe('the text highlighter', () => {
  it.each([
    [
      '#yoga and (#team_2)',
      `${tag('#yoga')} and (${tag('#team_2')})`,
      'hashtags',
      'highlighted text',
    ],
    ['in #2020, or a#b', 'in #2020, or a#b', '"#2020" and "a#b"', 'plain text'],
    [
      'See https://ovra.test/a?b=1.',
      `See ${link('https://ovra.test/a?b=1')}.`,
      'a web address',
      'a link without the full stop after it',
    ],
    [
      'priya.nair@mail.co.in, https://ovra.test.',
      `${link('priya.nair@mail.co.in', 'mailto:')}, ${link('https://ovra.test')}.`,
      'email and web addresses',
      'links',
    ],
    // A hashtag and an e-mail address inside a web address are part of its link.
    [
      'https://ovra.test/#team/asha@mail.com',
      link('https://ovra.test/#team/asha@mail.com'),
      'a web address that contains a hashtag',
      'a single link',
    ],
    [
      '<img src=x onerror="a()"> & #me',
      `&lt;img src=x onerror=&quot;a()&quot;&gt; &amp; ${tag('#me')}`,
      'HTML code',
      'plain text',
    ],
  ])('shows $2 as $3', (text, html) => {
    expect(highlightText(text)).toBe(html);
  });

  it('highlights hashtags in HTML, but not inside links', () => {
    expect(
      highlightMarkup(
        '<b style="color:#fff">#hall</b> &#39;A&amp;B&#39; <a href="https://a.test">#hall</a>',
      ),
    ).toBe(
      `<b style="color:#fff">${tag('#hall')}</b> 'A&amp;B' <a href="https://a.test">#hall</a>`,
    );
  });

  it.each([
    ['a'.repeat(40_000), 'aaa'],
    ['a.'.repeat(20_000), 'a.a.a.'],
    [`a@${'b.'.repeat(20_000)}`, 'a@b.b.b.'],
    ['#-'.repeat(20_000), '#-#-#-'],
    ['http://!'.repeat(5_000), 'http://!http://!'],
  ])('needs less than 0.2 seconds for 40,000 characters such as "$1"', (text) => {
    // Other processes on a busy machine do not add to this time.
    const start = process.threadCpuUsage();
    highlightText(text);
    expect(process.threadCpuUsage(start).user / 1000).toBeLessThan(200);
  });
});

describe('an expandable text', () => {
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
    ['the whole text if it is short', sentence, 280, sentence],
    [
      'whole sentences, even if the last sentence ends after the limit',
      sentence.repeat(5),
      280,
      sentence.repeat(4),
    ],
    [
      'whole sentences also if the limit is given as a string',
      sentence.repeat(5),
      '100',
      sentence.repeat(2),
    ],
    ['the whole text if it has no full stop', 'x'.repeat(400), 280, 'x'.repeat(400)],
  ])('shows %s', (_, text, limit, shown) => {
    const view = show({ text, limit });
    expect(view.text()).toBe(shown);
    expect(view.more() !== null).toBe(shown !== text);
  });

  it('shows the whole text after a tap on "Read more..."', () => {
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
