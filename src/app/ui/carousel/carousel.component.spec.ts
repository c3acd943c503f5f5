/*
 * Checks when CarouselComponent fills its slides and when autoplay moves them. WeeksComponent
 * supplies three slides and turns off drawing in advance, so a slide gets content only when the
 * carousel has a reason to draw it. The autoplay tests replace the clock and `matchMedia`, then
 * step through time with `next` and compare the visible texts.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { layOutCarousel } from '../../../testing/lay-out-carousel';
import { CarouselComponent, type CarouselOptions } from './carousel.component';

@Component({
  imports: [CarouselComponent],
  template: `
    <app-carousel
      [slides]="['This week', 'Next week', 'Later']"
      [options]="options()"
      [drawsAhead]="false"
    >
      <ng-template let-week>
        <button type="button">{{ week }}</button>
      </ng-template>
    </app-carousel>
  `,
})
class WeeksComponent {
  readonly options = input<CarouselOptions>({});
}

it('if `drawsAhead` is false, the next slide is empty at first, and the carousel fills it when the focus enters the current slide', async () => {
  const fixture = TestBed.createComponent(WeeksComponent);
  await fixture.whenStable();
  const weeks = [...(fixture.nativeElement as HTMLElement).getElementsByClassName('slide')];
  const [first] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  // With one slide per view, `drawn` starts as index 0 alone.
  expect(weeks.map(textOf)).toEqual(['This week', '', '']);
  first?.dispatchEvent(new FocusEvent('focusin', { bubbles: true }));
  await fixture.whenStable();
  // `drawAround(0)` reaches from index -2 to 1, so the third slide, at index 2, stays empty.
  expect(weeks.map(textOf)).toEqual(['This week', 'Next week', '']);
});

describe('with `autoplay`, the carousel', () => {
  // The fake clock must be in place before a carousel is created, or its `setInterval` would run
  // on the real one.
  beforeEach(() => {
    vi.useFakeTimers();
    showLessMotion(false);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  /** Plays the setting of the phone that stops moving pictures. */
  function showLessMotion(matches: boolean) {
    vi.stubGlobal('matchMedia', () => ({ matches }));
  }

  function show() {
    const fixture = TestBed.createComponent(WeeksComponent);
    // Set before the first change detection, so that the autoplay effect sees the option on its
    // first run.
    fixture.componentRef.setInput('options', { autoplay: true });
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    const { visibleSlide } = layOutCarousel(element);
    return {
      row: element.querySelector<HTMLElement>('.row')!,
      /** Waits 3 seconds, and returns the text of the slide that is visible then. */
      next: () => {
        // `autoplay: true` names no delay, so the carousel uses its default of 3000 ms, and each
        // step fires the timer once.
        vi.advanceTimersByTime(3000);
        fixture.detectChanges();
        return visibleSlide()?.textContent.trim();
      },
    };
  }

  it('shows the next slide every 3 seconds, until a finger touches a slide', () => {
    const { row, next } = show();
    // The third step wraps round, (2 + 1) % 3 = 0, although `loop` is not set.
    expect([next(), next(), next()]).toEqual(['Next week', 'Later', 'This week']);
    row.dispatchEvent(new Event('pointerdown'));
    expect([next(), next()]).toEqual(['This week', 'This week']);
  });

  it('does not move if the phone is set to less motion', () => {
    // Must come before `show`, because the effect decides on its run whether to start a timer at
    // all.
    showLessMotion(true);
    const { next } = show();
    expect([next(), next()]).toEqual(['This week', 'This week']);
  });

  // In these cases the timer goes on, but its ticks do nothing: `isBeingRead` holds them back for
  // the mouse and the focus, `isInSight` for the covered page.
  it.each<[string, (row: HTMLElement) => unknown]>([
    ['a mouse is over the slides', (row) => row.dispatchEvent(new Event('pointerenter'))],
    [
      'a slide has the focus',
      (row) => {
        row.querySelector('button')!.focus();
      },
    ],
    [
      'its page is under another page',
      (row) => {
        row.classList.add('ion-page-hidden');
      },
    ],
  ])('does not move while %s', (_, happen) => {
    const { row, next } = show();
    happen(row);
    expect([next(), next()]).toEqual(['This week', 'This week']);
  });
});

/**
 * May stand below the tests, because they run only after the whole module has been evaluated.
 */
const textOf = ({ textContent }: Element): string => textContent.trim();
