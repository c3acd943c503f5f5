import { Directive, ElementRef, inject, input } from '@angular/core';
import { isPlatform } from '@ionic/core/components';

import { playHaptic } from '../../core/device/haptics';

/** In milliseconds. If the finger starts to scroll within this time, no press is shown. */
const PRESS_DELAY = 80;
const DIMMED_MS = 100;
const RIPPLE_MS = 450;

/** The innermost tappable element gets a press first. The elements around it ignore the same event. */
let lastPress: PointerEvent | undefined;

/** Shows a press with a ripple, or on iOS by dimming the element. `app-button` has its own effect. */
@Directive({
  selector: '[appUiFeedback]',
  host: {
    class: 'tappable',
    '(pointerdown)': 'press($event)',
    '(pointerup)': 'release()',
    '(pointercancel)': 'forget()',
    '(click)': 'tap()',
  },
})
export class UiFeedbackDirective {
  readonly feedbackColor = input<string>();
  /** How strongly the phone vibrates on each tap. When absent, it does not vibrate. */
  readonly hapticLevel = input<string>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isIos = isPlatform('ios');
  private pending?: { event: PointerEvent; timer: ReturnType<typeof setTimeout> };

  protected press(event: PointerEvent): void {
    if (event === lastPress) {
      return;
    }
    lastPress = event;
    this.forget();
    const timer = setTimeout(() => {
      this.show();
    }, PRESS_DELAY);
    this.pending = { event, timer };
  }

  /** Shows the press now if the tap was shorter than `PRESS_DELAY`. */
  protected release(): void {
    this.show();
    setTimeout(() => {
      this.undim();
    }, DIMMED_MS);
  }

  /** Cancels the press, for example because the finger has started to scroll or drag. */
  protected forget(): void {
    clearTimeout(this.pending?.timer);
    this.pending = undefined;
    this.undim();
  }

  protected tap(): void {
    const level = this.hapticLevel();
    if (level) {
      void playHaptic(level);
    }
  }

  private show(): void {
    if (!this.pending) {
      return;
    }
    const { event, timer } = this.pending;
    clearTimeout(timer);
    this.pending = undefined;
    if (this.isIos) {
      this.element.classList.add('ios-tap-highlight');
    } else {
      this.ripple(event);
    }
  }

  private undim(): void {
    this.element.classList.remove('ios-tap-highlight');
  }

  private ripple({ clientX, clientY }: PointerEvent): void {
    const box = this.element.getBoundingClientRect();
    const radius = Math.hypot(box.width, box.height);
    const layer = document.createElement('span');
    const wave = document.createElement('span');
    layer.className = 'tap-ripple';
    Object.assign(wave.style, {
      left: `${clientX - box.left - radius}px`,
      top: `${clientY - box.top - radius}px`,
      width: `${radius * 2}px`,
      height: `${radius * 2}px`,
      color: this.feedbackColor() ?? 'inherit',
    });
    layer.append(wave);
    this.element.append(layer);
    const animation = wave.animate(
      [
        { transform: 'scale(0.1)', opacity: 0.24 },
        { transform: 'scale(1)', opacity: 0 },
      ],
      { duration: RIPPLE_MS, easing: 'ease-out' },
    );
    animation.onfinish = () => {
      layer.remove();
    };
  }
}
