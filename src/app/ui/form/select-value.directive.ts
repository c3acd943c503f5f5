import { Directive, ElementRef, inject } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** Connects Ionic's `ion-select` element with an Angular form. */
@Directive({
  selector: 'ion-select',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: SelectValueDirective, multi: true }],
  host: { '(ionChange)': 'report($event.detail.value)', '(ionBlur)': 'touch()' },
})
export class SelectValueDirective implements ControlValueAccessor {
  private readonly element =
    inject<ElementRef<HTMLElement & { value: unknown; disabled: boolean }>>(ElementRef)
      .nativeElement;
  protected report: (value: unknown) => void = () => undefined;
  protected touch: () => void = () => undefined;

  writeValue(value: unknown): void {
    this.element.value = value;
  }

  registerOnChange(report: (value: unknown) => void): void {
    this.report = report;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.element.disabled = isDisabled;
  }
}
