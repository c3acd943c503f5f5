import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import type { VerifyOtpFormConfig } from '../verify-otp-form-config';

const AUTOFOCUS_DELAY = 400;

/** One box for each digit; the focus moves by itself, and a whole code may be pasted into any of them. */
@Component({
  selector: 'app-otp-form',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ReactiveFormsModule],
  template: `
    @if (config().form; as form) {
      <form [formGroup]="form">
        @for (name of config().formInputs; track name; let i = $index) {
          <input
            #box
            [formControlName]="name"
            [type]="config().field.type ?? 'text'"
            inputmode="numeric"
            autocomplete="one-time-code"
            [attr.aria-label]="'Digit ' + (i + 1) + ' of ' + config().formInputs.length"
            (focus)="gainFocus(box)"
            (click)="box.select()"
            (blur)="blur.emit()"
            (paste)="makeRoom(i)"
            (input)="change(i, $event)"
            (keydown.backspace)="deleteBefore(i, $event)"
          />
        }
      </form>
    }
  `,
  styles: `
    form {
      display: flex;
      gap: var(--app-space-4);
    }
    input {
      flex: 1;
      width: 0;
      min-height: 48px;
      padding: 0;
      border: 0;
      border-bottom: 2px solid var(--app-line-control);
      border-radius: 0;
      background: none;
      font: var(--app-type-title);
      text-align: center;
      color: var(--app-ink);
      outline: none;
    }
    input:focus {
      border-color: var(--ion-color-primary);
    }
  `,
})
export class OtpFormComponent {
  readonly config = input.required<VerifyOtpFormConfig>();
  /** A code to spread over the boxes. */
  readonly onSelectFillData = input<{ otp: string }>();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly focus = output();
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly blur = output();
  readonly enterClicked = output();

  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');

  constructor() {
    // Also when the form comes after the code.
    effect(() => {
      const code = this.onSelectFillData()?.otp;
      if (code && this.config().form) {
        this.spread(code);
      }
    });
    effect(() => {
      if (this.config().refusals?.()) {
        this.focusBox(0);
      }
    });
    effect((onCleanup) => {
      if (this.config().form && this.config().field.autofocus) {
        const timer = setTimeout(() => {
          // Whoever types already keeps their place.
          if (!this.boxes().some((box) => box.nativeElement === document.activeElement)) {
            this.focusBox(0);
          }
        }, AUTOFOCUS_DELAY);
        onCleanup(() => {
          clearTimeout(timer);
        });
      }
    });
  }

  /** For a new code. */
  clear(): void {
    this.config().form?.reset();
    this.focusBox(0);
  }

  /** The next digit replaces the one that is there, so that a wrong code can be typed over. */
  protected gainFocus(box: HTMLInputElement): void {
    // Selecting focuses: while a closing sheet claims the focus, the two would take it from each other for ever.
    if (document.activeElement === box) {
      box.select();
    }
    this.focus.emit();
  }

  /** A pasted code must not be joined to the digit that is there. */
  protected makeRoom(index: number): void {
    this.control(index)?.setValue('');
  }

  protected change(index: number, event: Event): void {
    // It told of the last code, and would lie over the page to which this one leads.
    void document.querySelector('ion-toast')?.dismiss();
    const value = this.valueOf(index);
    const digits = value.replace(/[^0-9]/g, '');
    const count = this.config().formInputs.length;
    if (digits.length >= count) {
      this.spread(digits);
      this.focusBox(index);
      // Which digits of a longer number are the code only the member knows: they send it.
      if (digits.length === count) {
        this.enterClicked.emit();
      }
      return;
    }
    // A tap may put the cursor beside the digit that is there: the typed one wins.
    const typed = event instanceof InputEvent ? event.data?.replace(/[^0-9]/g, '') : '';
    const digit = (typed || digits).charAt(0);
    if (digit !== value) {
      this.control(index)?.setValue(digit);
    }
    if (!digit) {
      // Only deleting leads back; a letter leaves the focus where it is.
      this.focusBox(value ? index : index - 1);
    } else if (index + 1 < count) {
      this.focusBox(index + 1);
    } else {
      this.enterClicked.emit();
    }
  }

  /** The focus has moved on from the digit that was typed last. */
  protected deleteBefore(index: number, event: Event): void {
    if (index > 0 && !this.valueOf(index)) {
      event.preventDefault();
      this.control(index - 1)?.setValue('');
      this.focusBox(index - 1);
    }
  }

  private spread(code: string): void {
    this.config().formInputs.forEach((_, index) => {
      this.control(index)?.setValue(code.charAt(index));
    });
  }

  private focusBox(index: number): void {
    this.boxes()[index]?.nativeElement.focus();
  }

  private valueOf(index: number): string {
    return String(this.control(index)?.value ?? '');
  }

  private control(index: number) {
    return this.config().form?.get(this.config().formInputs[index] ?? '');
  }
}
