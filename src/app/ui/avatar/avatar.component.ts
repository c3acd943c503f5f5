import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

import { AvatarShape, ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';
import { ImageLoader } from '../pictures/image-loader';
import { colorOf, initialsOf } from './name-avatar';

/** In pixels. Fixed, because measuring each avatar is slow, and gives 0 while its page is under another page. */
const LARGEST_WIDTH = 80;

export interface AvatarConfig {
  url?: string;
  name?: string;
  shape: AvatarShape;
  /** The font size of the initials. */
  size: UiSize;
}

/** A person's picture, or initials on a colour. Has no text for screen readers: the name usually stands next to it. */
@Component({
  selector: 'app-avatar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [UiFeedbackDirective],
  template: `
    @if (config().url || config().name) {
      <div class="box" [class.square]="isSquare()" appUiFeedback [feedbackColor]="feedbackColor">
        @if (config().url && !hasFailed()) {
          <img [src]="address()" alt="" (error)="hasFailed.set(true)" />
        } @else if (initials()) {
          <span aria-hidden="true" [style.background]="color()" [class]="config().size">
            {{ initials() }}
          </span>
        } @else {
          <i class="skeleton"></i>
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
    span,
    i {
      display: flex;
      align-items: center;
      justify-content: center;
      width: 100%;
      height: 100%;
      border-radius: 50%;
    }
    .square,
    .square img,
    .square span,
    .square i {
      border-radius: var(--app-corner-read);
    }
    img {
      object-fit: cover;
    }
    /* The initials have a size in pixels, like the box around them, so that they always fit. */
    span {
      font: 700 20px/1 var(--app-font);
      white-space: nowrap;
      color: var(--app-ink-inverse);
    }
    .default {
      font-size: 18px;
    }
    .small {
      font-size: 16px;
    }
  `,
})
export class AvatarComponent {
  readonly config = input.required<AvatarConfig>();

  private readonly pictures = inject(ImageLoader);

  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly address = computed(() =>
    this.pictures.sizedFor(this.config().url ?? '', LARGEST_WIDTH),
  );
  /** Whether the picture failed to load. False again for a new picture. */
  protected readonly hasFailed = linkedSignal({
    source: () => this.config().url,
    computation: () => false,
  });
  protected readonly isSquare = computed(() => this.config().shape === AvatarShape.SQUARE);
  protected readonly initials = computed(() => initialsOf(this.config().name ?? ''));
  protected readonly color = computed(() => colorOf(this.config().name ?? ''));
}
