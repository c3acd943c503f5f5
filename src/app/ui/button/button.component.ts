import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';
import { map, of, startWith, switchMap } from 'rxjs';

import {
  ButtonFill,
  ButtonShape,
  FontWeight,
  FontWeightValues,
  IconSlot,
  ThemeColor,
} from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';
import type { ButtonConfig } from './button-config.model';

const WEIGHTS: Record<FontWeight, string> = {
  [FontWeight.NORMAL]: FontWeightValues.NORMAL,
  [FontWeight.BOLD]: FontWeightValues.BOLD,
  [FontWeight.BOLDER]: FontWeightValues.BOLDER,
};

/** The app's usual button. Content stands after the label; an element marked `#content` replaces icon and label. */
@Component({
  selector: 'app-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  templateUrl: './button.component.html',
  styleUrl: './button.component.css',
})
export class ButtonComponent {
  readonly field = input.required<ButtonConfig>();
  /** While this form is invalid, the button ignores taps. */
  readonly form = input<FormGroup | null>();
  /** Runs on a tap, or when `runAction` is called. The button stays busy until the promise has settled. */
  readonly action = input<() => Promise<unknown>>();
  /**
   * For buttons that pay, book or send something: a tap just after the button has appeared may be meant for what was
   * there before.
   */
  readonly ignoresEarlyTaps = input(false);
  readonly btnClick = output<Event>();

  protected readonly ownContent = contentChild<unknown>('content');
  private readonly button = viewChild.required<ElementRef<HTMLButtonElement>>('button');
  private readonly isActing = signal(false);
  private readonly isFormInvalid = toSignal(
    toObservable(this.form).pipe(
      switchMap((form) =>
        form
          ? form.events.pipe(
              startWith(null),
              map(() => form.invalid),
            )
          : of(false),
      ),
    ),
    { initialValue: false },
  );

  protected readonly isBusy = computed(() => this.field().showLoader || this.isActing());
  /** A busy button is not disabled, or it would lose the focus. */
  protected readonly isDisabled = computed(
    () => !this.isBusy() && (this.isFormInvalid() || this.field().disabled),
  );
  protected readonly isIconLast = computed(() => this.field().iconSlot === IconSlot.END);
  protected readonly classes = computed(() => {
    const { color, cssStyles, fill, expand, size, shape, strong, cssClass } = this.field();
    return [
      color || !cssStyles ? `ion-color-${color ?? ThemeColor.PRIMARY}` : '',
      color === ThemeColor.WHITE ? 'white' : '',
      fill ?? ButtonFill.SOLID,
      expand ? 'wide' : '',
      size ? `size-${size}` : '',
      shape === ButtonShape.ROUND ? 'round' : '',
      strong ? 'strong' : '',
      cssClass ?? '',
    ]
      .filter(Boolean)
      .join(' ');
  });
  protected readonly styles = computed(() => {
    const { cssStyles, fontWeight } = this.field();
    return { ...cssStyles, ...(fontWeight ? { fontWeight: WEIGHTS[fontWeight] } : {}) };
  });

  /** Handles a tap on the button, or Enter in its form. A busy or disabled button ignores both. */
  async tap(event: Event): Promise<void> {
    if (this.isBusy() || this.isDisabled() || (this.ignoresEarlyTaps() && this.areTapsBlocked())) {
      event.stopPropagation();
      return;
    }
    this.btnClick.emit(event);
    await this.runAction();
  }

  /** Runs `action`, also while the form is invalid, but not while the button is busy. */
  async runAction(): Promise<void> {
    const action = this.action();
    if (action && !this.isBusy()) {
      this.isActing.set(true);
      try {
        await action();
      } finally {
        this.isActing.set(false);
      }
    }
  }

  /** Whether the button's style still blocks taps. The style alone does not block the keyboard. */
  private areTapsBlocked(): boolean {
    return getComputedStyle(this.button().nativeElement).pointerEvents === 'none';
  }
}
