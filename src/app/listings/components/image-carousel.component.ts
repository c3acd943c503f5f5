import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  viewChild,
} from '@angular/core';

import {
  getImageCarouselBaseConfig,
  type ImageCarouselConfig,
} from '../../catalogue/image-carousel-config';
import type { WorkspaceImage } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';

/** Shows photos one at a time. Their height comes from the element around them. */
@Component({
  selector: 'app-image-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CarouselComponent, IconComponent, ResizedImagePreloaderDirective],
  templateUrl: './image-carousel.component.html',
  styleUrl: './image-carousel.component.css',
})
export class ImageCarouselComponent {
  readonly carouselImages = input<readonly WorkspaceImage[] | null>();
  readonly carouselConfig = input<ImageCarouselConfig>();
  readonly placeholderImage = input({
    src: 'assets/images/filler.svg',
  });
  /** The index of the tapped photo. The button for all photos emits the index of the visible one. */
  readonly imageClick = output<number>();

  private readonly carousel = viewChild(CarouselComponent);
  protected readonly icons = CommonIconsUrls;
  protected readonly options = computed(
    () => (this.carouselConfig() ?? getImageCarouselBaseConfig()).sliderOptions,
  );
  protected readonly images = computed(() => this.carouselImages() ?? []);

  /** Acts like a tap on the visible photo. With a keyboard, members can reach only the button, not the photo. */
  protected showAll(event: Event): void {
    event.stopPropagation();
    this.imageClick.emit(this.carousel()?.current() ?? 0);
  }

  protected prev(event: Event): void {
    event.stopPropagation();
    this.carousel()?.prev();
  }

  protected next(event: Event): void {
    event.stopPropagation();
    this.carousel()?.next();
  }
}
