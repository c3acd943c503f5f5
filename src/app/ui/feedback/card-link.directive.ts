import { Directive, output } from '@angular/core';

/** Makes a whole card a link; the buttons inside it keep their taps and their Enter key. */
@Directive({
  selector: '[appCardLink]',
  host: {
    role: 'link',
    tabindex: '0',
    '(click)': 'opened.emit()',
    '(keydown.enter)': 'openByKey($event)',
  },
})
export class CardLinkDirective {
  readonly opened = output();

  protected openByKey({ target, currentTarget }: Event): void {
    if (target === currentTarget) {
      this.opened.emit();
    }
  }
}
