import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { onTestFinished } from 'vitest';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { BackendAnalyticsEvent } from '../../core/analytics/tracking.model';
import { type BrowserOptions, BrowserService } from '../../core/device/browser.service';
import { PromotionComponent } from './promotion.component';
import type { PromotionElement, PromotionElementType } from './promotion.model';

/** The names of the analytics events that were sent, and the addresses that were opened. */
let events: string[];
let opened: string[];

beforeEach(() => {
  events = [];
  opened = [];
  const keep = (url: string) => opened.push(url);
  const open = ({ url }: BrowserOptions) => opened.push(`browser ${url}`);
  const trackBackendGeneratedEvent = (event: BackendAnalyticsEvent) => events.push(event.eventName);
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useValue: { navigateForward: keep } },
      { provide: BrowserService, useValue: { open } },
      { provide: AnalyticsService, useValue: { trackBackendGeneratedEvent } },
    ],
  });
  // The browser of the unit tests has no `scrollTo`.
  Element.prototype.scrollTo = () => undefined;
});

async function draw(...children: PromotionElement[]): Promise<HTMLElement> {
  const fixture = TestBed.createComponent(PromotionComponent);
  fixture.componentRef.setInput('config', [{ type: 'CONTAINER', children }]);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

const text: PromotionElement = {
  type: 'TEXT',
  elementData: { data: { text: 'Visit <b>free</b>' } },
};
const around = (type: PromotionElementType, ...children: PromotionElement[]): PromotionElement => ({
  type,
  children,
});

it.each([
  ['a text outside a card', text, '', 'hides'],
  ['a text in a card', around('CARD', text), 'Visit free', 'shows'],
  [
    'a text in a card inside another card',
    around('CARD', around('CARD', text)),
    'Visit free',
    'shows',
  ],
  ['a text directly in a carousel', around('CAROUSEL', text), '', 'hides'],
  [
    'a text in a card of a carousel',
    around('CAROUSEL', around('CARD', text)),
    'Visit free',
    'shows',
  ],
  ['a text in a list', around('LIST', text), '', 'hides'],
])('a banner $3 %s', async (_, element, shown) => {
  expect((await draw(element)).textContent.trim()).toBe(shown);
});

it.each([
  [1, true],
  [1.2, false],
  ['1', false],
  [undefined, false],
])(
  'a carousel has arrows only if `slidesPerView` is the number 1 (here: %o, arrows: %s)',
  async (slidesPerView, isPaged) => {
    const cards = [around('CARD', text), around('CARD', text)];
    const element = await draw({
      ...around('CAROUSEL', ...cards),
      elementData: { carouselConfig: { slidesPerView: slidesPerView as number } },
    });
    expect(element.querySelectorAll('[aria-label="Next"]').length).toBe(isPaged ? 1 : 0);
  },
);

it('a picture without a fixed width shows the filler image first, because the picture needs a width to load', async () => {
  class SilentObserver {
    readonly observe = vi.fn();
    readonly disconnect = vi.fn();
  }
  vi.stubGlobal('ResizeObserver', SilentObserver);
  onTestFinished(() => void vi.unstubAllGlobals());
  const element = await draw({ type: 'IMAGE', elementData: { data: { src: 'hall.jpg' } } });
  expect(element.querySelector('img')?.getAttribute('src')).toBe('assets/images/filler.svg');
});

describe('a linked card with a linked picture and a carousel', () => {
  const linked = (
    element: PromotionElement,
    eventName: string,
    url: string,
    isExternalUrl = false,
  ) => ({
    ...element,
    elementData: { ...element.elementData, link: { data: { url, isExternalUrl } } },
    analytics: { onclick: { eventName, data: {} } },
  });
  const picture = linked({ type: 'IMAGE' }, 'PICTURE', 'https://example.com', true);
  const carousel: PromotionElement = {
    ...around('CAROUSEL', around('CARD'), around('CARD')),
    elementData: { carouselConfig: { slidesPerView: 1 } },
  };
  const card = linked(around('CARD', picture, text, carousel), 'CARD', '/wallet');

  it.each([
    [
      'the picture opens the link of the picture',
      'img',
      ['PICTURE'],
      ['browser https://example.com'],
    ],
    ['the text opens the link of the card', 'b', ['CARD'], ['/wallet']],
    ['an arrow of the carousel opens no link', '[aria-label="Next"]', [], []],
  ])('a tap on %s', async (_, selector, sent, followed) => {
    const element = await draw(card);
    element.querySelector<HTMLElement>(selector)?.click();
    expect(events).toEqual(sent);
    expect(opened).toEqual(followed);
  });
});
