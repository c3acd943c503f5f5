import {
  afterNextRender,
  afterRenderEffect,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';

import { ThemeColor } from '../../core/constants/ui';
import { type HeaderMeasures, toolbarOpacity } from './toolbar-opacity';

const WHITE = '255 255 255';
const LIGHT_BLUE = '68 200 245';

/**
 * Lets a page's picture run up under the toolbar, which fades in as the picture scrolls away. Stands on the
 * page's content, whose first element is the picture; the content needs `scrollEvents`.
 */
@Directive({
  selector: 'ion-content[appParallaxHeader]',
  host: { '(ionScroll)': 'scrollTop.set($event.detail.scrollTop)' },
})
export class ParallaxHeaderDirective {
  readonly backgroundColor = input<ThemeColor>();

  protected readonly scrollTop = signal(0);
  private readonly content = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly measures = signal<HeaderMeasures | undefined>(undefined);
  private readonly opacity = computed(() => {
    const measures = this.measures();
    return measures ? toolbarOpacity(this.scrollTop(), measures) : 0;
  });

  constructor() {
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const sizes = new ResizeObserver(() => {
        this.measure();
      });
      for (const element of [this.header(), this.content.firstElementChild]) {
        if (element) {
          sizes.observe(element);
        }
      }
      destroyRef.onDestroy(() => {
        sizes.disconnect();
      });
    });
    afterRenderEffect({
      write: () => {
        this.paint(this.opacity(), this.backgroundColor() === ThemeColor.WHITE);
      },
    });
  }

  private header(): HTMLElement | null {
    return this.content.parentElement?.querySelector('ion-header') ?? null;
  }

  private measure(): void {
    this.measures.set({
      offset: 2 * (this.header()?.clientHeight ?? 0),
      pictureHeight: this.content.firstElementChild?.clientHeight ?? 0,
    });
  }

  private paint(opacity: number, isWhite: boolean): void {
    const header = this.header();
    const toolbar = header?.querySelector('ion-toolbar');
    if (!header || !toolbar) {
      return;
    }
    // Out of the flow, so that the content begins at the top of the page and still ends above its footer.
    Object.assign(header.style, { position: 'absolute', insetInline: '0', top: '0' });
    header.classList.add('ion-no-border');
    const isSolid = opacity === 1;
    toolbar.style.setProperty('--background', `rgb(${isWhite ? WHITE : LIGHT_BLUE} / ${opacity})`);
    toolbar.style.boxShadow = isSolid && isWhite ? 'var(--app-shadow-over)' : '';
    const title = toolbar.querySelector('ion-title');
    if (title) {
      title.style.visibility = isSolid ? '' : 'hidden';
    }
  }
}
