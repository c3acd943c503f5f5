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

import { plainDigits } from '../../ui/form/mobile-number';
import type { VerifyOtpFormConfig } from '../verify-otp-form-config';

const AUTOFOCUS_DELAY = 400;

const digitsIn = (text: string): string => plainDigits(text).replace(/[^0-9]/g, '');

/** Shows one box for each digit and moves the focus automatically. A whole code can be pasted into any box. */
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
            (paste)="clearBox(i)"
            (input)="change(i, $event)"
            (keydown.backspace)="deleteBefore(i, $event)"
            (keydown.enter)="sendAgain()"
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
    // Fill in the code, also if it has arrived before the boxes are shown.
    effect(() => {
      const code = this.onSelectFillData()?.otp;
      if (code && this.config().form) {
        this.fillBoxes(code);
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
          // Do not move the focus of a member who is already typing.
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

  /** Empties the boxes for a new code. */
  clear(): void {
    this.config().form?.reset();
    this.focusBox(0);
  }

  /** Selects the digit in the box, so that the next typed digit replaces it. */
  protected gainFocus(box: HTMLInputElement): void {
    // `select()` also takes the focus: without this check, the box and a closing sheet would fight for it endlessly.
    if (document.activeElement === box) {
      box.select();
    }
    this.focus.emit();
  }

  /** Empties the box before a paste, so that its old digit does not become part of the pasted code. */
  protected clearBox(index: number): void {
    this.control(index)?.setValue('');
  }

  protected change(index: number, event: Event): void {
    // Close an open message, for example about a wrong code: it would cover the next page.
    void document.querySelector('ion-toast')?.dismiss();
    const value = this.valueOf(index);
    const digits = digitsIn(value);
    const count = this.config().formInputs.length;
    if (digits.length >= count) {
      this.fillBoxes(digits);
      this.focusBox(index);
      // If there are more digits than boxes, do not send the code: the member has to check it first.
      if (digits.length === count) {
        this.enterClicked.emit();
      }
      return;
    }
    // The box may hold the old digit and the new one. Keep the new one.
    const typed = event instanceof InputEvent ? digitsIn(event.data ?? '') : '';
    const digit = (typed || digits).charAt(0);
    if (digit !== value) {
      this.control(index)?.setValue(digit);
    }
    if (!digit) {
      // Deleting moves the focus to the box before. Typing a letter does not move it.
      this.focusBox(value ? index : index - 1);
    } else if (index + 1 < count) {
      this.focusBox(index + 1);
    } else {
      this.enterClicked.emit();
    }
  }

  /** In an empty box, Backspace deletes the digit in the box before. */
  protected deleteBefore(index: number, event: Event): void {
    if (index > 0 && !this.valueOf(index)) {
      event.preventDefault();
      this.control(index - 1)?.setValue('');
      this.focusBox(index - 1);
    }
  }

  /** Sends a complete code again, for example after a lost connection. */
  protected sendAgain(): void {
    if (this.config().formInputs.every((_, index) => this.valueOf(index))) {
      this.enterClicked.emit();
    }
  }

  private fillBoxes(code: string): void {
    this.config().formInputs.forEach((_, index) => {
      this.control(index)?.setValue(code.charAt(index));
    });
  }

  private focusBox(index: number): void {
    const box = this.boxes()[index]?.nativeElement;
    if (box === document.activeElement) {
      box.select();
    } else {
      box?.focus();
    }
  }

  private valueOf(index: number): string {
    return String(this.control(index)?.value ?? '');
  }

  private control(index: number) {
    return this.config().form?.get(this.config().formInputs[index] ?? '');
  }
}
