import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import type { ScrollCustomEvent } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { NavController } from '@ionic/angular/nav-controller';

import type { ImageCarouselConfig } from '../../catalogue/image-carousel-config';
import type { WorkspaceImage } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import { ImageCarouselComponent } from '../../listings/components/image-carousel.component';
import { WorkspaceCardOffersStripComponent } from '../../listings/components/workspace-card-offers-strip.component';
import { ShortlistToggle } from '../../listings/shortlist-toggle';
import { ButtonComponent } from '../../ui/button/button.component';
import {
  type RectangleChipConfig,
  RectangleChipComponent,
} from '../../ui/chip/rectangle-chip.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { HeaderComponent } from '../../ui/header/header.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { ParallaxHeaderDirective } from '../../ui/parallax-header/parallax-header.directive';
import { notBookableReasonOf, type NotBookableTexts } from '../bookability';
import { WorkspacePageData } from '../workspace-page-data';
import { type GalleryConfig, GalleryModalComponent } from './gallery.modal';
import { WorkspaceDetailsShimmerComponent } from './workspace-details-shimmer.component';
import {
  WorkspaceReserveButtonComponent,
  type WorkspaceReserveButtonConfig,
} from './workspace-reserve-button.component';

export interface WorkspaceFrameView {
  title: string;
  subtitle: string;
  images: WorkspaceImage[];
}

/** The header, photos, footer and gallery of the details pages, both for desks and for meeting rooms. */
@Component({
  selector: 'app-workspace-page-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    FooterBodyComponent,
    GalleryModalComponent,
    HeaderComponent,
    IconComponent,
    ImageCarouselComponent,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonTitle,
    ParallaxHeaderDirective,
    RectangleChipComponent,
    WorkspaceCardOffersStripComponent,
    WorkspaceDetailsShimmerComponent,
    WorkspaceReserveButtonComponent,
  ],
  templateUrl: './workspace-page-frame.component.html',
  styleUrl: './workspace-page-frame.component.css',
  host: { class: 'ion-page' },
})
export class WorkspacePageFrameComponent {
  /** When null, the page shows only a grey placeholder. */
  readonly page = input.required<WorkspaceFrameView | null>();
  /** The messages for a member who cannot book. For them, the button says `exploreLabel` and opens `explorePage`. */
  readonly notBookableTexts = input.required<NotBookableTexts>();
  readonly exploreLabel = input.required<string>();
  readonly explorePage = input.required<string>();
  /** Null while the price is unknown. */
  readonly reserveButtonConfig = input.required<WorkspaceReserveButtonConfig | null>();
  readonly reserve = input.required<() => Promise<unknown>>();

  readonly shared = output();
  readonly shortlistToggled = output();

  protected readonly data = inject(WorkspacePageData);
  protected readonly shortlist = inject(ShortlistToggle);

  private readonly pages = inject(NavController);

  protected readonly white = ThemeColor.WHITE;
  protected readonly largeSize = UiSize.LARGE;
  protected readonly retryButton = getFooterButtonConfig({ label: 'Retry' });
  protected readonly carouselConfig: ImageCarouselConfig = {
    sliderOptions: {
      slidesPerView: 1,
      centeredSlides: true,
      loop: false,
      pagination: { type: 'fraction' },
    },
  };
  protected readonly statusChip: RectangleChipConfig = {
    color: ThemeColor.TRANSPARENT,
    size: UiSize.LARGE,
    containerStyles: {
      padding: '12px 16px',
      'align-items': 'flex-start',
      'border-radius': '0',
      'line-height': '1.35',
    },
  };
  protected readonly exploreButton = computed(() =>
    getFooterButtonConfig({ label: this.exploreLabel() }),
  );
  protected readonly notBookableReason = computed(() =>
    notBookableReasonOf(this.data.bookability(), this.notBookableTexts()),
  );
  protected readonly statusText = computed(() => ({
    text: this.notBookableReason(),
    icon: { src: CommonIconsUrls.INFO_OUTLINED },
  }));

  protected readonly isAtTop = signal(true);
  protected readonly shareIcon = computed(() =>
    this.isAtTop() ? CommonIconsUrls.SHARE_TRANSPARENT : CommonIconsUrls.SHARE_DARK,
  );
  protected readonly shortlistIcon = computed(() => {
    if (this.shortlist.isOn()) {
      return this.isAtTop()
        ? CommonIconsUrls.FAVOURITE_ICON_FILLED_RED
        : CommonIconsUrls.FAVOURITE_ICON_FILLED_RED_NO_OUTLINE;
    }
    return this.isAtTop()
      ? CommonIconsUrls.FAVOURITE_ICON
      : CommonIconsUrls.FAVOURITE_ICON_OUTLINED_DARK;
  });

  /** Keeps the image objects that are already shown, so that a new record does not draw the same photos again. */
  protected readonly images = linkedSignal<WorkspaceImage[], WorkspaceImage[]>({
    source: () => this.page()?.images ?? [],
    computation: (images, previous) =>
      images.map((image) => previous?.value.find(({ url }) => url === image.url) ?? image),
  });
  protected readonly gallery = signal<GalleryConfig | null>(null);

  openGallery(config: GalleryConfig): void {
    this.gallery.set(config);
  }

  protected loadGalleryView(): void {
    this.openGallery({ images: this.images(), cssClass: 'margin-top', lazyLoad: true });
  }

  protected checkScrollPosition({ detail }: ScrollCustomEvent): void {
    this.isAtTop.set(detail.scrollTop === 0);
  }

  protected exploreOtherWorkspaces(): void {
    void this.pages.navigateForward(this.explorePage());
  }

  protected toggleShortlist(): void {
    this.shortlist.toggle();
    this.shortlistToggled.emit();
  }
}
