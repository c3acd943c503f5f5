import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  ViewEncapsulation,
} from '@angular/core';

import { type Drawing, loadDrawing } from './drawing';

/** An icon in the colour of the text around it, or in `color`. An icon with its own colours keeps them. */
@Component({
  selector: 'app-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  template: '',
  styles: `
    app-icon {
      display: inline-block;
      width: 1em;
      height: 1em;
      contain: size;
    }
    app-icon > * {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
    app-icon[class*='ion-color-'] {
      color: var(--ion-color-base);
    }
  `,
  host: { role: 'img', '[class]': 'colorClass()' },
})
export class IconComponent {
  readonly src = input<string | null>();
  /** The name of a theme colour. */
  readonly color = input<string>();

  protected readonly colorClass = computed(() => (this.color() ? `ion-color-${this.color()}` : ''));

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect((onCleanup) => {
      const src = this.src();
      let isWanted = true;
      onCleanup(() => {
        isWanted = false;
      });
      const show = (drawing: Drawing | null) => {
        if (isWanted) {
          element.replaceChildren(...(drawing ? [drawing.cloneNode(true)] : []));
        }
      };
      if (src) {
        void loadDrawing(src).then(show);
      } else {
        show(null);
      }
    });
  }
}
