import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

const TYPING_PAUSE = 200;

/**
 * Writes the text into the form when the member stops typing, and at once when they leave the field or tap anywhere.
 * The tap counts because, on an iPhone, a field keeps the focus while the member taps a button.
 */
@Directive({
  selector: '[appTypedValue]',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: TypedValueDirective, multi: true }],
  host: { '(input)': 'type()', '(blur)': 'leave()', '(document:pointerdown)': 'settle()' },
})
export class TypedValueDirective implements ControlValueAccessor {
  private readonly element =
    inject<ElementRef<HTMLInputElement | HTMLTextAreaElement>>(ElementRef).nativeElement;
  private pause?: ReturnType<typeof setTimeout>;
  private onChange: (value: unknown) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.pause);
    });
  }

  writeValue(value: unknown): void {
    this.forgetTyping();
    this.element.value = typeof value === 'string' || typeof value === 'number' ? `${value}` : '';
  }

  registerOnChange(report: (value: unknown) => void): void {
    this.onChange = report;
  }

  registerOnTouched(touch: () => void): void {
    this.onTouched = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.element.disabled = isDisabled;
  }

  protected type(): void {
    clearTimeout(this.pause);
    this.pause = setTimeout(() => {
      this.handOver();
    }, TYPING_PAUSE);
  }

  protected settle(): void {
    if (this.pause !== undefined) {
      this.handOver();
    }
  }

  protected leave(): void {
    this.settle();
    this.onTouched();
  }

  private handOver(): void {
    this.forgetTyping();
    const { type, value } = this.element;
    this.onChange(type === 'number' ? (value ? Number(value) : null) : value.trim());
  }

  private forgetTyping(): void {
    clearTimeout(this.pause);
    this.pause = undefined;
  }
}
