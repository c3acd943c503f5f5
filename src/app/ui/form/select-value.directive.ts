import { Directive, ElementRef, inject } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** Connects Ionic's `ion-select` element with an Angular form. */
@Directive({
  selector: 'ion-select',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: SelectValueDirective, multi: true }],
  host: { '(ionChange)': 'onChange($event.detail.value)', '(ionBlur)': 'onTouched()' },
})
export class SelectValueDirective implements ControlValueAccessor {
  private readonly element =
    inject<ElementRef<HTMLElement & { value: unknown; disabled: boolean }>>(ElementRef)
      .nativeElement;
  protected onChange: (value: unknown) => void = () => undefined;
  protected onTouched: () => void = () => undefined;

  writeValue(value: unknown): void {
    this.element.value = value;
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
}
