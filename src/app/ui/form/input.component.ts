import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl, type FormGroup, ReactiveFormsModule } from '@angular/forms';
import { map, merge, of, startWith, switchMap } from 'rxjs';

import type { FormFieldConfig } from './form.model';
import { FormService } from './form.service';
import { MobileNumberDirective } from './mobile-number.directive';
import { TypedValueDirective } from './typed-value.directive';

const AUTOFOCUS_DELAY = 400;
/** Which of the member's own details the phone or browser may suggest, by type of field. */
const AUTOCOMPLETE: Record<string, string> = { email: 'email', tel: 'tel-national' };

/** A text field. Its error messages are hidden while the member is in it. */
@Component({
  selector: 'app-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MobileNumberDirective, NgTemplateOutlet, ReactiveFormsModule, TypedValueDirective],
  templateUrl: './input.component.html',
  styleUrl: './input.component.css',
})
export class InputComponent {
  readonly field = input.required<FormFieldConfig>();
  readonly form = input.required<FormGroup>();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly focus = output();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly blur = output();

  private readonly forms = inject(FormService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly box = viewChild<ElementRef<HTMLElement>>('box');

  readonly hasFocus = signal(false);
  protected readonly control = computed(() => this.form().get(this.field().name));
  /** Changes with each event of the control and each new value in the form, so that the signals below are updated. */
  private readonly controlEvent = toSignal(
    toObservable(this.control).pipe(
      switchMap((control) =>
        control ? merge(control.events, this.form().valueChanges).pipe(startWith(null)) : of(null),
      ),
      map((_, count) => count),
    ),
  );

  protected readonly isMobileNumber = computed(() => this.field().type === 'tel');
  protected readonly isArea = computed(() => this.field().type === 'textarea');
  protected readonly autocomplete = computed(() =>
    this.field().isOwnName ? 'name' : (AUTOCOMPLETE[this.field().type ?? ''] ?? null),
  );
  protected readonly messages = computed(() => {
    this.controlEvent();
    const control = this.control();
    const { validations = [] } = this.field();
    if (!control || this.hasFocus()) {
      return [];
    }
    if (!control.dirty) {
      return this.isSkipped(control)
        ? validations.filter(({ name }) => name === 'required').map(({ message }) => message)
        : [];
    }
    const failures = this.forms.getValidationErrors(control, validations);
    return validations.filter((_, index) => failures[index]).map(({ message }) => message);
  });
  /** The error for screen readers. Unlike the visible message, it stays while the member is in the field. */
  protected readonly reason = linkedSignal<{ messages: string[]; hasFocus: boolean }, string>({
    source: () => ({ messages: this.messages(), hasFocus: this.hasFocus() }),
    computation: ({ messages, hasFocus }, before) =>
      hasFocus ? (before?.value ?? '') : messages.join(' '),
  });
  protected readonly isGood = computed(() => {
    this.controlEvent();
    const control = this.control();
    return !!control && control.touched && control.valid;
  });

  constructor() {
    afterRenderEffect(() => {
      this.controlEvent();
      if (this.isArea()) {
        this.grow();
      }
    });
    afterNextRender(() => {
      if (this.field().autofocus) {
        const timer = setTimeout(() => {
          const box = this.box()?.nativeElement;
          // Do not take the focus from another field that the member is already using.
          if (!box?.closest('form')?.contains(document.activeElement)) {
            box?.focus();
          }
        }, AUTOFOCUS_DELAY);
        this.destroyRef.onDestroy(() => {
          clearTimeout(timer);
        });
      }
    });
  }

  /** Makes the text area high enough for its text. */
  protected grow(): void {
    const area = this.box()?.nativeElement;
    if (area) {
      area.style.height = 'auto';
      area.style.height = `${area.scrollHeight}px`;
    }
  }

  /** Whether the member skipped this required field and filled in a later one. The field then shows its error. */
  private isSkipped(control: AbstractControl): boolean {
    const controls = Object.values(this.form().controls);
    return (
      control.hasError('required') &&
      controls.slice(controls.indexOf(control) + 1).some(({ dirty, valid }) => dirty && valid)
    );
  }

  goTo(): void {
    this.box()?.nativeElement.focus();
  }

  protected enter(): void {
    this.hasFocus.set(true);
    this.focus.emit();
  }

  protected leave(): void {
    this.hasFocus.set(false);
    this.blur.emit();
  }
}
