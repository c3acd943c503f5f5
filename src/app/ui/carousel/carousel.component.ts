import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';

import { lowPriorityQueue, runWhenIdle } from '../../core/speed/run-when-idle';
import { prefersReducedMotion } from '../prefers-reduced-motion';

/** The options that pages and server records give a carousel. */
export interface CarouselOptions {
  /** How many slides fit into the width: 1 when absent or "auto". With 1.2, a part of the next slide is visible. */
  slidesPerView?: number | 'auto';
  /** In pixels. */
  spaceBetween?: number;
  initialSlide?: number;
  pagination?: boolean | { type?: 'bullets' | 'fraction'; [option: string]: unknown };
  autoplay?: boolean | { delay?: number; disableOnInteraction?: boolean };
  /** Whether `next()` on the last slide shows the first one, and `prev()` the reverse. Autoplay always does this. */
  loop?: boolean;
  /** When false, a swipe does not change the slide. */
  allowTouchMove?: boolean;
  [option: string]: unknown;
}

const DEFAULT_DELAY = 3000;
/** In milliseconds. After this time without a scroll event, the carousel counts as stopped. */
const REST_DELAY = 120;

/**
 * Slides side by side, moved by the browser's own scrolling:
 *
 *     <app-carousel [slides]="offers" [options]="{ slidesPerView: 1.2 }">
 *       <ng-template let-offer>…</ng-template>
 *     </app-carousel>
 */
@Component({
  selector: 'app-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet],
  templateUrl: './carousel.component.html',
  styleUrl: './carousel.component.css',
  host: {
    '[style.--slides]': 'slidesPerView()',
    '[style.--gap.px]': 'options().spaceBetween ?? 0',
  },
})
export class CarouselComponent<T> {
  readonly slides = input.required<readonly T[]>();
  readonly options = input<CarouselOptions>({});
  /** Whether to draw hidden slides in advance, or only when the carousel moves or gets the focus. */
  readonly drawsAhead = input(true);
  /** Emits the index of the visible slide when it changes, also when a button or the timer moved the carousel. */
  readonly slideChange = output<number>();
  /** Emits the index of the visible slide after the member has scrolled the carousel, for example with a swipe. */
  readonly swiped = output<number>();

  protected readonly template =
    contentChild.required<TemplateRef<{ $implicit: T; index: number }>>(TemplateRef);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');

  private readonly index = signal(0);
  readonly current = this.index.asReadonly();
  /** Whether the member has touched or clicked a slide. Autoplay then stops, unless `disableOnInteraction` is false. */
  protected readonly isTouched = signal(false);
  private isMovedByCode = false;
  /** A finger counts until it begins to scroll. Autoplay waits while this is true. */
  protected isPointerOnSlides = false;
  private rest?: ReturnType<typeof setTimeout>;
  protected readonly slidesPerView = computed(() => {
    const count = this.options().slidesPerView;
    return typeof count === 'number' ? count : 1;
  });
  /** The indexes of the slides that have content. At first, these are the visible ones and all before them. */
  protected readonly drawn = linkedSignal<readonly T[], ReadonlySet<number>>({
    source: this.slides,
    computation: (_slides, previous) => {
      const inSight = (this.options().initialSlide ?? 0) + Math.ceil(this.slidesPerView());
      return new Set([...(previous?.value ?? []), ...Array(inSight).keys()]);
    },
  });
  protected readonly pagination = computed(() => {
    const { pagination } = this.options();
    if (!pagination || this.slides().length < 2) {
      return null;
    }
    return typeof pagination === 'object' && pagination.type === 'fraction'
      ? 'fraction'
      : 'bullets';
  });

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.rest);
    });
    afterNextRender(() => {
      const { initialSlide } = this.options();
      if (initialSlide) {
        this.show(initialSlide, 'instant');
      }
    });
    effect((onCleanup) => {
      const drawn = this.drawn();
      const next = this.slides().findIndex((_slide, index) => !drawn.has(index));
      if (this.drawsAhead() && next >= 0) {
        onCleanup(
          // Hidden slides are drawn last, because the member may see other parts of the page sooner.
          runWhenIdle(() => {
            this.draw([next]);
          }, lowPriorityQueue),
        );
      }
    });
    effect((onCleanup) => {
      const { autoplay } = this.options();
      const settings = typeof autoplay === 'object' ? autoplay : {};
      const isStopped = this.isTouched() && settings.disableOnInteraction !== false;
      if (autoplay && !isStopped && !prefersReducedMotion() && this.slides().length > 1) {
        const timer = setInterval(() => {
          if (!this.rest && !this.isBeingRead() && this.isInSight()) {
            this.show((this.current() + 1) % this.slides().length);
          }
        }, settings.delay ?? DEFAULT_DELAY);
        onCleanup(() => {
          clearInterval(timer);
        });
      }
    });
  }

  next(): void {
    this.show(this.wrapped(this.current() + 1));
  }

  prev(): void {
    this.show(this.wrapped(this.current() - 1));
  }

  show(
    index: number,
    behavior: ScrollBehavior = prefersReducedMotion() ? 'instant' : 'smooth',
  ): void {
    const row = this.row().nativeElement;
    const slide = row.children.item(index);
    if (slide instanceof HTMLElement) {
      this.isMovedByCode = true;
      this.drawAround(index);
      row.scrollTo({ left: slide.offsetLeft - row.offsetLeft, behavior });
    }
  }

  protected follow(): void {
    const index = this.indexOnShow();
    if (index !== this.current()) {
      this.index.set(index);
      this.slideChange.emit(index);
    }
    // Slides that only pass by on the way to a distant slide need no content.
    if (!this.isMovedByCode) {
      this.drawAround(index);
    }
    clearTimeout(this.rest);
    this.rest = setTimeout(() => {
      this.rest = undefined;
      if (!this.isMovedByCode) {
        this.swiped.emit(this.current());
      }
      this.isMovedByCode = false;
    }, REST_DELAY);
  }

  protected takeOver(): void {
    this.isTouched.set(true);
    this.isMovedByCode = false;
  }

  private isBeingRead(): boolean {
    return this.isPointerOnSlides || this.row().nativeElement.matches(':focus-within');
  }

  /** Returns whether the carousel is on the screen. While its page is under another page, its height is 0. */
  private isInSight(): boolean {
    const { top, bottom, height } = this.row().nativeElement.getBoundingClientRect();
    return height > 0 && bottom > 0 && top < window.innerHeight;
  }

  /** Draws the slides near `index`, so that they are ready for a swipe or the Tab key. */
  protected drawAround(index: number): void {
    const reach = 2 * Math.ceil(this.slidesPerView());
    this.draw(Array.from({ length: 2 * reach }, (_slide, at) => index - reach + at));
  }

  private draw(slides: readonly number[]): void {
    this.drawn.update((drawn) =>
      slides.every((index) => drawn.has(index)) ? drawn : new Set([...drawn, ...slides]),
    );
  }

  /** Returns the index of the visible slide. At the end of the row this is the last one, even if others are visible. */
  private indexOnShow(): number {
    const { scrollLeft, scrollWidth, clientWidth } = this.row().nativeElement;
    const last = this.slides().length - 1;
    const end = scrollWidth - clientWidth;
    const step = (scrollWidth + (this.options().spaceBetween ?? 0)) / this.slides().length;
    return scrollLeft >= end - 1 ? last : Math.min(Math.round(scrollLeft / step), last);
  }

  private wrapped(index: number): number {
    const count = this.slides().length;
    return this.options().loop ? (index + count) % count : Math.max(0, Math.min(index, count - 1));
  }
}
