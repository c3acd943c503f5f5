import { Directive, output } from '@angular/core';

/** Makes a whole card a link. A button inside must stop its own click, or the card opens, too. */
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
