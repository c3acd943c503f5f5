import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  signal,
  viewChild,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../icon/icon.component';
import { CreditsInfoModalComponent } from './credits-info.modal';

/** Opens the explanation of credits. An element inside, such as an icon, replaces the words "What Are Credits". */
@Component({
  selector: 'app-credits-info-cta',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CreditsInfoModalComponent, IconComponent],
  template: `
    <button
      #box
      type="button"
      class="thumb-sized"
      [attr.aria-label]="hasOwnContent() ? title : null"
      (click)="toggleCreditsModalView(true)"
    >
      <ng-content />
      @if (!hasOwnContent()) {
        <span>
          <app-icon [src]="infoIcon" aria-hidden="true" />
          {{ title }}
        </span>
      }
    </button>
    @defer (when showCreditsModal()) {
      @if (showCreditsModal()) {
        <app-credits-info-modal (modalDidDismiss)="toggleCreditsModalView(false)" />
      }
    }
  `,
  styles: `
    :host {
      display: inline-block;
    }
    button {
      display: flex;
      align-items: center;
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
    }
    span {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
      font: var(--app-type-small);
      font-weight: 600;
      color: var(--ion-color-primary);
    }
    app-icon {
      flex: none;
      font-size: 0.875rem;
    }
  `,
})
export class CreditsInfoCtaComponent {
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');

  protected readonly title = 'What Are Credits';
  protected readonly infoIcon = CommonIconsUrls.INFO_OUTLINED;
  protected readonly showCreditsModal = signal(false);
  /** Whether the screen has put an element into the button. The element is then shown in place of `title`. */
  protected readonly hasOwnContent = signal(true);

  constructor() {
    afterNextRender(() => {
      this.hasOwnContent.set(this.box().nativeElement.childElementCount > 0);
    });
  }

  /** Sets the state instead of switching it, so that a second tap does not close the sheet while it opens. */
  protected toggleCreditsModalView(isShown: boolean): void {
    this.showCreditsModal.set(isShown);
  }
}
