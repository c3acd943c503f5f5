import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { type FormGroup, ReactiveFormsModule } from '@angular/forms';
import { EMPTY, map, startWith, switchMap } from 'rxjs';

import type { FormFieldConfig } from './form.model';
import { FormService } from './form.service';

const AUTOFOCUS_DELAY = 400;

/** A text field. It says what is wrong only after the member has changed and left it. */
@Component({
  selector: 'app-input',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, ReactiveFormsModule],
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

  protected readonly isArea = computed(() => this.field().type === 'textarea');
  private readonly hasLeft = signal(false);
  private readonly state = toSignal(
    toObservable(
      computed(() => ({ control: this.form().get(this.field().name), field: this.field() })),
    ).pipe(
      switchMap(({ control, field }) =>
        (control?.events ?? EMPTY).pipe(
          startWith(null),
          map(() => ({
            isChanged: control?.dirty ?? false,
            isValid: control?.valid ?? true,
            failures: control ? this.forms.getValidationErrors(control, field.validations) : [],
          })),
        ),
      ),
    ),
  );
  protected readonly messages = computed(() => {
    const { isChanged, failures } = this.state() ?? { isChanged: false, failures: [] };
    return this.hasLeft() && isChanged
      ? (this.field().validations ?? [])
          .filter((_, index) => failures[index])
          .map(({ message }) => message)
      : [];
  });
  protected readonly isGood = computed(
    () => this.hasLeft() && (this.state()?.isChanged ?? false) && (this.state()?.isValid ?? false),
  );

  constructor() {
    afterNextRender(() => {
      if (this.field().autofocus) {
        const timer = setTimeout(() => {
          this.box()?.nativeElement.focus();
        }, AUTOFOCUS_DELAY);
        this.destroyRef.onDestroy(() => {
          clearTimeout(timer);
        });
      }
    });
  }

  protected enter(): void {
    this.hasLeft.set(false);
    this.focus.emit();
  }

  protected leave(): void {
    this.hasLeft.set(true);
    this.blur.emit();
  }
}
