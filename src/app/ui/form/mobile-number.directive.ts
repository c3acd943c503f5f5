import { Directive, ElementRef, inject, input } from '@angular/core';

import { MOBILE_NUMBER_LENGTH, mobileNumber } from '../../core/common/mobile-number';

/** What fits, or may still turn out to begin with the country code. */
const POSSIBLE = new RegExp(`^(.{0,${MOBILE_NUMBER_LENGTH}}|91\\d{9})$`);

/**
 * Leaves of a mobile number, typed, pasted or suggested, only its ten digits. A limit of the field's own would cut
 * off the last ones first.
 */
@Directive({
  selector: 'input[appMobileNumber]',
  host: { '(beforeinput)': 'prepare($event)', '(input)': 'clean($event)' },
})
export class MobileNumberDirective {
  readonly isMobileNumber = input.required<boolean>({ alias: 'appMobileNumber' });

  private readonly box = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  private before = { value: '', caret: 0 };

  protected prepare(event: InputEvent): void {
    const { value, selectionStart } = this.box;
    this.before = { value, caret: selectionStart ?? value.length };
    const inserted = mobileNumber(event.data ?? '');
    if (this.isMobileNumber() && event.cancelable && inserted.length === MOBILE_NUMBER_LENGTH) {
      // A whole number takes the place of what was there.
      event.preventDefault();
      this.box.value = inserted;
      this.box.dispatchEvent(new Event('input', { bubbles: true }));
    }
  }

  protected clean({ inputType }: Partial<InputEvent>): void {
    // Whoever deletes the first digit types another one, also before a zero.
    if (!this.isMobileNumber() || inputType?.startsWith('delete')) {
      return;
    }
    const { value, selectionEnd } = this.box;
    const number = mobileNumber(value);
    if (POSSIBLE.test(number)) {
      const behindCaret = value.slice(selectionEnd ?? value.length).replace(/\D/g, '');
      this.write(number, number.length - behindCaret.length);
    } else if (this.before.value.length < MOBILE_NUMBER_LENGTH) {
      this.write(number.slice(0, MOBILE_NUMBER_LENGTH));
    } else {
      this.write(this.before.value, this.before.caret);
    }
  }

  private write(number: string, caret = number.length): void {
    if (number !== this.box.value) {
      this.box.value = number;
      this.box.setSelectionRange(caret, caret);
    }
  }
}
