import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { IonModal } from '@ionic/angular/ion-modal';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { IconComponent } from '../../ui/icon/icon.component';
import { OpensAtOnceDirective } from '../../ui/sheet/opens-at-once.directive';

export interface StepsCarouselGuideConfig {
  allowOverlayDismiss: boolean;
  /** A picture for each step, and what it shows in words. */
  steps: readonly { url: string; text: string }[];
}

export const SlotSelectionGuideSteps = [
  'Tap a free time to start there. Grey times are taken.',
  'Tap the half hour right after your time to stay longer.',
  'Tap the second half of an hour to start at half past.',
  'Tap the green tick to choose again.',
].map((text, index) => ({
  url: `${IMAGE_URL_BASE}app/meeting-room/slot-selection-guide/${index + 1}.gif`,
  text,
}));

/** Explains a screen with animated pictures. The member goes from step to step. */
@Component({
  selector: 'app-steps-carousel-guide-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonModal, OpensAtOnceDirective],
  template: `
    <ion-modal
      #modal
      appOpensAtOnce
      aria-label="How to select slots"
      [isOpen]="true"
      [backdropDismiss]="config().allowOverlayDismiss"
      (didDismiss)="modalDismissEvent.emit()"
    >
      <ng-template>
        <div class="card">
          <button type="button" class="close" aria-label="Close" (click)="modal.dismiss()">
            <app-icon [src]="icons.CLOSE_BUTTON" aria-hidden="true" />
          </button>
          <div role="status">
            <!-- Screen readers announce a new image, but not a changed one. So each step gets a new image. -->
            @for (step of [step()]; track step) {
              <img [src]="step?.url" [alt]="step?.text" width="280" height="190" />
            }
          </div>
          <div class="steps">
            @if (currentStepIdx() > 0) {
              <button type="button" (click)="turn(-1)">
                <app-icon [src]="icons.CHEVRON_LEFT" aria-hidden="true" /> Prev
              </button>
            }
            @if (currentStepIdx() < config().steps.length - 1) {
              <button type="button" class="next" (click)="turn(1)">
                Next <app-icon [src]="icons.CHEVRON_RIGHT" aria-hidden="true" />
              </button>
            }
          </div>
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    ion-modal {
      --width: 312px;
      --height: auto;
      --border-radius: var(--app-corner-read);
    }
    .card {
      display: flex;
      flex-direction: column;
      padding: 0 var(--app-space-4) var(--app-space-2);
    }
    img {
      width: 100%;
      height: auto;
    }
    .steps {
      display: flex;
      min-height: var(--app-touch);
    }
    button {
      display: flex;
      align-items: center;
      min-width: var(--app-touch);
      min-height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
      font: var(--app-type-label);
      color: var(--ion-color-primary);
    }
    app-icon {
      font-size: 1.25rem;
    }
    .close {
      justify-content: end;
      align-self: end;
      color: var(--app-ink-2);
    }
    .next {
      margin-left: auto;
    }
  `,
})
export class StepsCarouselGuideModalComponent {
  readonly config = input.required<StepsCarouselGuideConfig>();
  readonly modalDismissEvent = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly currentStepIdx = signal(0);
  protected readonly step = computed(() => this.config().steps[this.currentStepIdx()]);

  protected turn(steps: 1 | -1): void {
    this.currentStepIdx.update((index) => index + steps);
  }
}
