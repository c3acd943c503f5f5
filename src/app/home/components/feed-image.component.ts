import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import type { FeedItem } from '../feed.model';

@Component({
  selector: 'app-feed-image',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ResizedImagePreloaderDirective],
  template: `
    <!-- An image element keeps its first picture. The loop creates a new one when the feed brings another picture. -->
    @for (src of [config().data?.data?.src]; track src) {
      @if (src) {
        <img [appResizedImage]="src" [alt]="config().data?.data?.alt ?? ''" />
      }
    }
  `,
  styles: `
    :host {
      height: 100%;
      min-height: 0;
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class FeedImageComponent {
  readonly config = input.required<FeedItem<{ data?: { src?: string; alt?: string } }>>();
}
