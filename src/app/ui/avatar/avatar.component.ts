import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

import { AvatarShape, ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';
import { colorOf, initialsOf } from './name-avatar';

export interface AvatarConfig {
  url?: string;
  name?: string;
  shape: AvatarShape;
  /** Of the initials. */
  size: UiSize;
}

/** A member's picture, or else the initials on the name's own colour. */
@Component({
  selector: 'app-avatar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UiFeedbackDirective],
  template: `
    @if (config().url || config().name) {
      <div class="box" [class.square]="isSquare()" appUiFeedback [feedbackColor]="feedbackColor">
        @if (config().url && !hasFailed()) {
          <img [src]="config().url" [alt]="config().name ?? ''" (error)="hasFailed.set(true)" />
        } @else if (initials()) {
          <span [style.background]="color()" [class]="config().size">{{ initials() }}</span>
        } @else {
          <span class="waiting"></span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
    }
    .box,
    img,
    span {
      display: flex;
      align-items: center;
      justify-content: center;
      width: 100%;
      height: 100%;
      border-radius: 50%;
    }
    .square,
    .square img,
    .square span {
      border-radius: var(--app-corner-read);
    }
    img {
      object-fit: cover;
    }
    span {
      font: 700 1.25rem/1 var(--app-font);
      color: #ffffff;
    }
    .default {
      font-size: 1.125rem;
    }
    .small {
      font-size: 1rem;
    }
    .waiting {
      background: var(--app-wash-grey);
    }
  `,
})
export class AvatarComponent {
  readonly config = input.required<AvatarConfig>();

  protected readonly feedbackColor = ThemeColorCodes.GREY;
  /** A new picture gets its own chance. */
  protected readonly hasFailed = linkedSignal({
    source: () => this.config().url,
    computation: () => false,
  });
  protected readonly isSquare = computed(() => this.config().shape === AvatarShape.SQUARE);
  protected readonly initials = computed(() => initialsOf(this.config().name ?? ''));
  protected readonly color = computed(() => colorOf(this.config().name ?? ''));
}
