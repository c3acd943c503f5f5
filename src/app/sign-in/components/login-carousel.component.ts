import { ChangeDetectionStrategy, Component } from '@angular/core';

import { IMAGE_CONFIG_BASE_FQ, IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';

const PICTURES = `${IMAGE_URL_BASE}${IMAGE_CONFIG_BASE_FQ}/w_720/app/common/banners/auth`;

/** Shows what the app offers, above the form for the mobile number. */
@Component({
  selector: 'app-login-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CarouselComponent, ResizedImagePreloaderDirective],
  template: `
    <app-carousel [slides]="slides" [options]="{ slidesPerView: 1, pagination: true }">
      <ng-template let-slide>
        <figure [style.background-image]="slide.background">
          @if (slide.partners) {
            <img class="partners" [appResizedImage]="slide.partners" alt="Partner brands" />
          }
          <figcaption>{{ slide.text }}</figcaption>
        </figure>
      </ng-template>
    </app-carousel>
  `,
  styleUrl: './login-carousel.component.css',
})
export class LoginCarouselComponent {
  /** The pictures are darkened, so that the text stands out. */
  protected readonly slides = [
    {
      background: darkened(`${PICTURES}/brand-slide.png`),
      partners: `${IMAGE_URL_BASE}app/common/banners/auth/partner-brands.svg`,
      text: 'Explore coworking spaces across the country. Book desks and meeting rooms at special prices',
    },
    {
      background: darkened(`${PICTURES}/network-slide.png`),
      text: 'Meet new people & grow your professional network',
    },
  ];
}

function darkened(url: string): string {
  return `linear-gradient(#093243a6, #09324359 30%, #093243d9), url("${url}")`;
}
