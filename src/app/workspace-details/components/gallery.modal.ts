import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonModal } from '@ionic/angular/ion-modal';

import type { WorkspaceImage } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { PhotoViewerService } from '../../core/device/photo-viewer.service';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { OpensAtOnceDirective } from '../../ui/sheet/opens-at-once.directive';
import { ImageLoader } from '../../ui/pictures/image-loader';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import type { ModalClosing } from '../../ui/sheet/modal-closing';

export interface GalleryConfig {
  images: readonly WorkspaceImage[];
  /** A CSS class for the list of images. */
  cssClass?: string;
  /** Whether to load each photo only when it comes near the screen. */
  lazyLoad?: boolean;
}

/** Shows photos one below the other. Opens as soon as it is created. */
@Component({
  selector: 'app-gallery-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    IonContent,
    IonModal,
    OpensAtOnceDirective,
    ResizedImagePreloaderDirective,
    UiFeedbackDirective,
  ],
  template: `
    <ion-modal
      appOpensAtOnce
      aria-label="Photos"
      [isOpen]="true"
      (willDismiss)="isClosing = true"
      (didDismiss)="modalDidDismiss.emit($event.detail)"
    >
      <ng-template>
        <div class="ion-page">
          <button
            type="button"
            class="close"
            aria-label="Close"
            appUiFeedback
            [feedbackColor]="feedbackColor"
            (click)="closeModal()"
          >
            <app-icon [src]="closeIcon" aria-hidden="true" />
          </button>
          <ion-content>
            <div class="list {{ config().cssClass }}">
              @for (image of config().images; track $index) {
                <button type="button" (click)="onImageClick($event, $index)">
                  @if (config().lazyLoad) {
                    <img [appResizedImage]="image.url" [alt]="image.alt || 'Photo'" />
                  } @else {
                    <img class="whole" [src]="image.url" [alt]="image.alt || 'Photo'" />
                  }
                </button>
              }
            </div>
          </ion-content>
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    .close {
      position: absolute;
      top: calc(var(--ion-safe-area-top, 0px) + var(--app-space-2));
      right: var(--app-space-3);
      z-index: 1;
      width: var(--app-touch);
      height: var(--app-touch);
      padding: 10px;
      border: 0;
      border-radius: 50%;
      background: var(--app-card);
      box-shadow: var(--app-shadow-over);
      font-size: 24px;
      line-height: 0;
      color: var(--app-ink);
    }
    .list {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      padding: var(--ion-safe-area-top, 0px) 0 var(--ion-safe-area-bottom, 0px);
    }
    .margin-top {
      padding-top: calc(var(--ion-safe-area-top, 0px) + 60px);
    }
    .list button {
      padding: 0;
      border: 0;
      background: var(--app-wash-grey);
    }
    img {
      display: block;
      width: 100%;
      aspect-ratio: 3 / 2;
    }
    .whole {
      aspect-ratio: auto;
      min-height: 200px;
    }
  `,
})
export class GalleryModalComponent {
  readonly config = input.required<GalleryConfig>();
  readonly modalDidDismiss = output<ModalClosing>();

  private readonly photoViewer = inject(PhotoViewerService);
  private readonly pictures = inject(ImageLoader);
  private readonly modal = viewChild.required(IonModal);

  protected isClosing = false;
  protected readonly closeIcon = CommonIconsUrls.CLOSE_BUTTON;
  protected readonly feedbackColor = ThemeColorCodes.DARK;

  protected onImageClick(event: Event, index: number): void {
    event.stopPropagation();
    // Do not open a photo while the list is closing, because it would stay open without the list.
    if (this.isClosing) {
      return;
    }
    const { images, lazyLoad } = this.config();
    void this.photoViewer.showPhoto({
      images: images.map(({ url }) =>
        // The list has already loaded a photo in the width of the screen.
        lazyLoad
          ? { url: this.pictures.sizedFor(url, window.innerWidth), original: url, title: '' }
          : { url, title: '' },
      ),
      startFrom: index,
    });
  }

  protected closeModal(): void {
    void this.modal().dismiss();
  }
}
