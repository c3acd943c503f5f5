import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';

import { prefersReducedMotion } from '../prefers-reduced-motion';

export interface AnimatedImageConfig {
  /** One of the addresses in `AnimationPath`. */
  path: string;
  loop: boolean;
}

/** Plays a vector animation, unless motion is reduced. The player's code loads when the first animation needs it. */
@Component({
  selector: 'app-animated-image',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  styles: ':host { display: block; }',
  host: { 'aria-hidden': 'true' },
})
export class AnimatedImageComponent {
  readonly config = input.required<AnimatedImageConfig>();
  readonly completeEvent = output();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    afterNextRender(() => {
      void this.play();
    });
  }

  private async play(): Promise<void> {
    const { path, loop } = this.config();
    const isStill = prefersReducedMotion();
    if (isStill && !loop) {
      this.completeEvent.emit();
      return;
    }
    const { default: player } = await import('lottie-web/build/player/lottie_light');
    if (this.destroyRef.destroyed) {
      return;
    }
    const animation = player.loadAnimation({
      container: this.element,
      path,
      loop,
      autoplay: !isStill,
      rendererSettings: { preserveAspectRatio: 'xMidYMid slice' },
    });
    animation.addEventListener('complete', () => {
      this.completeEvent.emit();
    });
    // If the file of the animation does not load, it counts as played, so that nothing waits for its end.
    animation.addEventListener('data_failed', () => {
      this.completeEvent.emit();
    });
    this.destroyRef.onDestroy(() => {
      animation.destroy();
    });
  }
}
