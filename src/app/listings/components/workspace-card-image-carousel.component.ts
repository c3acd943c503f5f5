import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import type { ImageCarouselConfig } from '../../catalogue/image-carousel-config';
import type { WorkspaceImage, WorkspaceTag } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { ImageCarouselComponent } from './image-carousel.component';

export interface WorkspaceCardImageCarouselConfig {
  spaceImages?: readonly WorkspaceImage[];
  imageCarouselConfig?: ImageCarouselConfig;
  isFavouritedWorkspace?: boolean;
  /** Only the first tag is shown. */
  socialTags?: readonly WorkspaceTag[];
  /** The buttons disappear only if `hideShareBtn` and `hideShortlistBtn` are both true. */
  hideShareBtn?: boolean;
  hideShortlistBtn?: boolean;
}

/** A card's photos with its tag, the share button and the heart. */
@Component({
  selector: 'app-workspace-card-image-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ImageCarouselComponent, IconComponent],
  template: `
    <app-image-carousel
      [carouselImages]="config().spaceImages"
      [carouselConfig]="config().imageCarouselConfig"
    />
    @if (hasButtons()) {
      <div class="buttons">
        <button type="button" aria-label="Share" (click)="onShareWorkspace($event)">
          <app-icon [src]="icons.SHARE_TRANSPARENT" aria-hidden="true" />
        </button>
        <button
          type="button"
          aria-label="Shortlist"
          [attr.aria-pressed]="config().isFavouritedWorkspace ?? false"
          (click)="onShortlistWorkspace($event)"
        >
          <app-icon [src]="heart()" aria-hidden="true" />
        </button>
      </div>
    }
    @if (tag(); as tag) {
      <div class="tag">
        @if (tag.icon?.url; as icon) {
          <app-icon [src]="icon" aria-hidden="true" />
        }
        <span>{{ tag.label }}</span>
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 190px;
    }
    /* As large as the photos: otherwise the browser would need more layers to paint the card. */
    .buttons {
      position: absolute;
      inset: 0;
      display: flex;
      justify-content: flex-end;
      background: linear-gradient(rgba(9, 50, 67, 0.6), transparent) top / 100% 48px no-repeat;
      pointer-events: none;
    }
    button {
      width: var(--app-touch);
      height: var(--app-touch);
      padding: 0;
      border: 0;
      background: none;
      font-size: 24px;
      color: var(--app-ink-inverse);
      /* The focus ring is inside the button, because the card cuts off everything outside its edges. */
      outline-offset: -4px;
      pointer-events: auto;
    }
    .tag {
      position: absolute;
      top: var(--app-space-2);
      left: var(--app-space-2);
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
      /* Leaves room for the two buttons on the right. */
      max-width: calc(100% - 2 * var(--app-touch) - var(--app-space-4));
      min-height: 24px;
      padding: 0 var(--app-space-2);
      border-radius: var(--app-corner-read);
      background: rgba(255, 255, 255, 0.94);
      font: 600 0.6875rem/1 var(--app-font);
      color: var(--ion-color-secondary);
    }
    .tag span {
      overflow: hidden;
      text-overflow: ellipsis;
      line-height: 1.3;
      white-space: nowrap;
    }
    .tag app-icon {
      flex: none;
      font-size: 1rem;
    }
  `,
})
export class WorkspaceCardImageCarouselComponent {
  readonly config = input.required<WorkspaceCardImageCarouselConfig>();
  readonly shareWorkspaceEvent = output();
  readonly shortlistToggleWorkspaceEvent = output();

  protected readonly icons = CommonIconsUrls;
  protected readonly hasButtons = computed(
    () => !(this.config().hideShareBtn && this.config().hideShortlistBtn),
  );
  protected readonly heart = computed(() =>
    this.config().isFavouritedWorkspace
      ? CommonIconsUrls.FAVOURITE_ICON_FILLED_RED
      : CommonIconsUrls.FAVOURITE_ICON,
  );
  protected readonly tag = computed(() => this.config().socialTags?.[0]);

  protected onShareWorkspace(event: Event): void {
    event.stopPropagation();
    this.shareWorkspaceEvent.emit();
  }

  protected onShortlistWorkspace(event: Event): void {
    event.stopPropagation();
    this.shortlistToggleWorkspaceEvent.emit();
  }
}
