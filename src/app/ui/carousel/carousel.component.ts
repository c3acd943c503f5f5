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

import { inQuietMoment, waitingLast } from '../../core/common/quiet-moments';
import { wantsStillness } from '../wants-stillness';

/** The options that pages and server records give a carousel. */
export interface CarouselOptions {
  /** Slides in the width of the carousel; 1 when absent, and a part of the next one shows for 1.2. */
  slidesPerView?: number | 'auto';
  /** In pixels. */
  spaceBetween?: number;
  initialSlide?: number;
  pagination?: boolean | { type?: 'bullets' | 'fraction'; [option: string]: unknown };
  autoplay?: boolean | { delay?: number; disableOnInteraction?: boolean };
  /** For the buttons around it; autoplay always starts again. */
  loop?: boolean;
  /** False: only the buttons around it move it. */
  allowTouchMove?: boolean;
  [option: string]: unknown;
}

const DEFAULT_DELAY = 3000;
/** Without a scroll event for so long, it has come to rest. */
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
  /** Slides out of sight are drawn in quiet moments; otherwise once somebody moves the carousel. */
  readonly drawsAhead = input(true);
  /** The slide on show, however it got there. */
  readonly slideChange = output<number>();
  /** The slide on which the member's own swipe came to rest. */
  readonly swiped = output<number>();

  protected readonly template =
    contentChild.required<TemplateRef<{ $implicit: T; index: number }>>(TemplateRef);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');

  private readonly index = signal(0);
  readonly current = this.index.asReadonly();
  /** The member has taken over from the timer. */
  protected readonly isTouched = signal(false);
  /** The buttons, the timer or the screen move it, not the member's finger. */
  private isDriven = false;
  /** A finger rests on it. */
  protected isHeld = false;
  private rest?: ReturnType<typeof setTimeout>;
  protected readonly slidesPerView = computed(() => {
    const count = this.options().slidesPerView;
    return typeof count === 'number' ? count : 1;
  });
  /** The slides with content: those that can be seen, and whatever was drawn since. */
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
          // After all that lies below: who scrolls down meets that first.
          inQuietMoment(() => {
            this.draw([next]);
          }, waitingLast),
        );
      }
    });
    effect((onCleanup) => {
      const { autoplay } = this.options();
      const settings = typeof autoplay === 'object' ? autoplay : {};
      const isStopped = this.isTouched() && settings.disableOnInteraction !== false;
      if (autoplay && !isStopped && !wantsStillness() && this.slides().length > 1) {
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

  show(index: number, behavior: ScrollBehavior = wantsStillness() ? 'instant' : 'smooth'): void {
    const row = this.row().nativeElement;
    const slide = row.children.item(index);
    if (slide instanceof HTMLElement) {
      this.isDriven = true;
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
    // What only passes by on the way to a far slide needs no content.
    if (!this.isDriven) {
      this.drawAround(index);
    }
    clearTimeout(this.rest);
    this.rest = setTimeout(() => {
      this.rest = undefined;
      if (!this.isDriven) {
        this.swiped.emit(this.current());
      }
      this.isDriven = false;
    }, REST_DELAY);
  }

  protected takeOver(): void {
    this.isTouched.set(true);
    this.isDriven = false;
  }

  private isBeingRead(): boolean {
    return this.isHeld || this.row().nativeElement.matches(':focus-within');
  }

  /** Without a size on pages beneath others, which stay alive; further up a list that was scrolled. */
  private isInSight(): boolean {
    const { top, bottom, height } = this.row().nativeElement.getBoundingClientRect();
    return height > 0 && bottom > 0 && top < window.innerHeight;
  }

  /** All that a swipe, or the Tab key, can reach from there. */
  protected drawAround(index: number): void {
    const reach = 2 * Math.ceil(this.slidesPerView());
    this.draw(Array.from({ length: 2 * reach }, (_slide, at) => index - reach + at));
  }

  private draw(slides: readonly number[]): void {
    this.drawn.update((drawn) =>
      slides.every((index) => drawn.has(index)) ? drawn : new Set([...drawn, ...slides]),
    );
  }

  /** At the end the last slide counts, also when earlier ones are still in view. */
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
