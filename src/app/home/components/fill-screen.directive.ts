import { Directive, effect, ElementRef, inject, input, output } from '@angular/core';

/** Late cards have grown to their height by then. */
const REST_DELAY = 500;

/** On the end of a list that loads more when it is scrolled: one that is too short to scroll never would. */
@Directive({ selector: '[appFillScreen]' })
export class FillScreenDirective {
  readonly items = input.required<readonly unknown[]>({ alias: 'appFillScreen' });
  readonly tooShort = output();

  constructor() {
    const { nativeElement: end } = inject<ElementRef<HTMLElement>>(ElementRef);
    effect((onCleanup) => {
      this.items();
      const timer = setTimeout(() => {
        // Behind another page it has no place on the screen.
        if (end.offsetParent && end.getBoundingClientRect().top < innerHeight) {
          this.tooShort.emit();
        }
      }, REST_DELAY);
      onCleanup(() => {
        clearTimeout(timer);
      });
    });
  }
}
