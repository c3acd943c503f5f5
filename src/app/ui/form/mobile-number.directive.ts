import { Directive, ElementRef, inject, input } from '@angular/core';

import { MOBILE_NUMBER_LENGTH, mobileNumber, plainDigits } from './mobile-number';

/** Up to ten digits, or eleven with the country code 91, because the member may still type the twelfth. */
const POSSIBLE = new RegExp(`^(.{0,${MOBILE_NUMBER_LENGTH}}|91\\d{9})$`);

/**
 * Reduces a typed, pasted or suggested mobile number to its ten digits. With `maxlength`, a number with country code
 * would lose its last digits instead.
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
      // A complete number, for example a pasted one, replaces the whole text of the field.
      event.preventDefault();
      this.box.value = inserted;
      this.box.dispatchEvent(new Event('input', { bubbles: true }));
    }
  }

  protected clean({ inputType }: Partial<InputEvent>): void {
    // Change nothing after a deletion, not even a zero at the start: the member may be about to type a new first digit.
    if (!this.isMobileNumber() || inputType?.startsWith('delete')) {
      return;
    }
    const { value, selectionEnd } = this.box;
    const number = mobileNumber(value);
    if (POSSIBLE.test(number)) {
      const behindCaret = plainDigits(value.slice(selectionEnd ?? value.length)).replace(/\D/g, '');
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
