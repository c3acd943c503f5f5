import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  forwardRef,
  inject,
  input,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { BrowserService } from '../../core/device/browser.service';
import { CarouselComponent } from '../carousel/carousel.component';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';
import { IconComponent } from '../icon/icon.component';
import { MarkupTextComponent } from '../markup/markup-text.component';
import { ResizedImagePreloaderDirective } from '../pictures/resized-image-preloader.directive';
import { type PromotionElement, PromotionElementType as Type } from './promotion.model';

const DRAWN_CHILD_TYPES: Partial<Record<Type, readonly Type[]>> = {
  [Type.CONTAINER]: [Type.IMAGE, Type.ICON, Type.CARD, Type.CAROUSEL],
  [Type.CARD]: [Type.IMAGE, Type.ICON, Type.TEXT, Type.TEXT_WITH_ICON, Type.CARD, Type.CAROUSEL],
  [Type.CAROUSEL]: [Type.IMAGE, Type.ICON, Type.CARD],
};

/** One element of a banner, with its children. */
@Component({
  selector: 'app-promotion-element',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CarouselComponent,
    forwardRef(() => PromotionElementComponent),
    IconComponent,
    MarkupTextComponent,
    NgTemplateOutlet,
    ResizedImagePreloaderDirective,
    UiFeedbackDirective,
  ],
  templateUrl: './promotion-element.component.html',
  styles: `
    :host {
      display: block;
    }
    a {
      display: block;
      color: inherit;
      text-decoration: none;
    }
    /* As an inline element, the icon would stand too high. */
    :host > app-icon,
    a > app-icon {
      display: block;
    }
    p {
      margin: 0;
    }
    .with-icon {
      display: flex;
      align-items: center;
    }
    .scrolling {
      display: flex;
      overflow-x: auto;
      scrollbar-width: none;
    }
    .scrolling > * {
      flex: none;
    }
    .paged {
      position: relative;
    }
    /* All slides, with their backgrounds, are as high as the highest one. */
    .paged .slide,
    :host(.slide) > a,
    :host(.slide) > a > div,
    :host(.slide) > div {
      box-sizing: border-box;
      height: 100%;
    }
    .gallery {
      position: absolute;
      right: 8px;
      bottom: 8px;
      padding: 4px;
      border-radius: var(--app-corner-read);
      background: var(--app-scrim);
      font-size: 1rem;
    }
    .arrow {
      position: absolute;
      top: 50%;
      left: 0;
      width: var(--app-touch);
      height: var(--app-touch);
      border: 0;
      background: none;
      font-size: 1.5rem;
      transform: translateY(-50%);
    }
    .next {
      right: 0;
      left: auto;
    }
  `,
})
export class PromotionElementComponent {
  readonly config = input.required<PromotionElement>();

  private readonly analytics = inject(AnalyticsService);
  private readonly browser = inject(BrowserService);
  private readonly pages = inject(NavController);

  protected readonly types = Type;
  protected readonly icons = CommonIconsUrls;
  protected readonly element = computed(() => this.config().elementData ?? {});
  protected readonly children = computed(() => drawnChildrenOf(this.config()));
  /** Whether the carousel shows one slide at a time. Only the number 1 means this, not the text "1". */
  protected readonly isPaged = computed(() => this.element().carouselConfig?.slidesPerView === 1);
  protected readonly isLink = computed(
    () => this.config().type !== Type.CAROUSEL && Boolean(this.element().link?.data?.url),
  );

  protected follow(event: Event): void {
    this.keepFromLink(event);
    const { onclick } = this.config().analytics ?? {};
    if (onclick) {
      this.analytics.trackBackendGeneratedEvent(onclick);
    }
    const { url, isExternalUrl } = this.element().link?.data ?? {};
    if (url && isExternalUrl) {
      void this.browser.open({ url, windowName: '_system' });
    } else if (url) {
      void this.pages.navigateForward(url);
    }
  }

  /** Keeps a tap on an arrow or a link from the card around it, because the card may be a link, too. */
  protected keepFromLink(event: Event): void {
    event.stopPropagation();
    event.preventDefault();
  }
}

export function drawnChildrenOf({ type, children }: PromotionElement): PromotionElement[] {
  return (children ?? []).filter((child) => DRAWN_CHILD_TYPES[type]?.includes(child.type));
}
