import { Directive, ElementRef, inject, input } from '@angular/core';
import { isPlatform } from '@ionic/angular';

import { playHaptic } from '../../core/device/haptics';

const RIPPLE_MS = 450;

/** Shows a press on anything tappable that is no button: a ripple, or on iOS a dimming. */
@Directive({
  selector: '[appUiFeedback]',
  host: {
    '[style.position]': "'relative'",
    '(touchstart)': 'press($event)',
    '(touchend)': 'release($event)',
    '(touchcancel)': 'release($event)',
    '(click)': 'tap()',
  },
})
export class UiFeedbackDirective {
  readonly feedbackColor = input<string>();
  /** The strength of a pulse on each tap; none when absent. */
  readonly hapticLevel = input<string>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isIos = isPlatform('ios');

  protected press(event: TouchEvent): void {
    // A pressed card must not light up the row around it.
    event.stopPropagation();
    if (this.isIos) {
      this.element.classList.add('ios-tap-highlight');
    } else {
      this.ripple(event.touches[0]);
    }
  }

  protected release(event: TouchEvent): void {
    event.stopPropagation();
    this.element.classList.remove('ios-tap-highlight');
  }

  protected tap(): void {
    this.element.classList.remove('ios-tap-highlight');
    const level = this.hapticLevel();
    if (level) {
      void playHaptic(level);
    }
  }

  private ripple(touch?: Touch): void {
    if (!touch) {
      return;
    }
    const box = this.element.getBoundingClientRect();
    const radius = Math.hypot(box.width, box.height);
    const layer = document.createElement('span');
    const wave = document.createElement('span');
    layer.className = 'tap-ripple';
    Object.assign(wave.style, {
      left: `${touch.clientX - box.left - radius}px`,
      top: `${touch.clientY - box.top - radius}px`,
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
