import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  effect,
  type ElementRef,
  input,
  output,
  signal,
  TemplateRef,
  viewChild,
} from '@angular/core';

/** The options that pages and server records give a carousel. */
export interface CarouselOptions {
  /** Slides in the width of the carousel; 1 when absent, and a part of the next one shows for 1.2. */
  slidesPerView?: number | 'auto';
  /** In pixels. */
  spaceBetween?: number;
  pagination?: boolean | { type?: 'bullets' | 'fraction'; [option: string]: unknown };
  autoplay?: boolean | { delay?: number; disableOnInteraction?: boolean };
  loop?: boolean;
  /** False: only the buttons around it move it. */
  allowTouchMove?: boolean;
  [option: string]: unknown;
}

const DEFAULT_DELAY = 3000;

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
  readonly slideChange = output<number>();

  protected readonly template =
    contentChild.required<TemplateRef<{ $implicit: T; index: number }>>(TemplateRef);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');

  protected readonly current = signal(0);
  /** The member has taken over from the timer. */
  private readonly isTouched = signal(false);
  protected readonly slidesPerView = computed(() => {
    const count = this.options().slidesPerView;
    return typeof count === 'number' ? count : 1;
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
    effect((onCleanup) => {
      const { autoplay } = this.options();
      const settings = typeof autoplay === 'object' ? autoplay : {};
      const mayMove = !matchMedia('(prefers-reduced-motion: reduce)').matches;
      const isStopped = this.isTouched() && settings.disableOnInteraction !== false;
      if (autoplay && mayMove && !isStopped && this.slides().length > 1) {
        const timer = setInterval(() => {
          this.show((this.current() + 1) % this.slides().length);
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

  show(index: number): void {
    const row = this.row().nativeElement;
    const slide = row.children.item(index);
    if (slide instanceof HTMLElement) {
      row.scrollTo({ left: slide.offsetLeft - row.offsetLeft, behavior: 'smooth' });
    }
  }

  protected follow(): void {
    const row = this.row().nativeElement;
    const step = row.scrollWidth / this.slides().length;
    const index = step ? Math.min(Math.round(row.scrollLeft / step), this.slides().length - 1) : 0;
    if (index !== this.current()) {
      this.current.set(index);
      this.slideChange.emit(index);
    }
  }

  protected takeOver(): void {
    this.isTouched.set(true);
  }

  private wrapped(index: number): number {
    const count = this.slides().length;
    return this.options().loop ? (index + count) % count : Math.max(0, Math.min(index, count - 1));
  }
}
