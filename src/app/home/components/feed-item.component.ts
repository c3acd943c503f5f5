import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  type Type,
} from '@angular/core';

import { ButtonFill, FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import { CtaType, type FeedCta, type FeedItem } from '../feed.model';
import { FEED_RENDERERS, rendererOf } from '../feed-renderers';
import { FeedCtaComponent } from './feed-cta.component';
import { SectionHeadingComponent } from './section-heading.component';

/** Shows an item of the feed: its heading, if it has one, and the component for its type. */
@Component({
  selector: 'app-feed-item-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FeedCtaComponent, IconComponent, NgComponentOutlet, SectionHeadingComponent],
  template: `
    @let item = config();
    @if (icon() || item.heading || viewAll()) {
      <header>
        @if (icon(); as icon) {
          <app-icon [src]="icon" aria-hidden="true" />
        }
        @if (item.heading) {
          <app-section-heading [config]="{ heading: item.heading, subheading: item.description }" />
        }
        @if (viewAll(); as cta) {
          <app-feed-cta [config]="cta" />
        }
      </header>
    }
    @if (body(); as body) {
      <ng-container *ngComponentOutlet="body; inputs: { config: item }" />
    } @else if (renderer()) {
      <i class="skeleton" [style.height.rem]="loadingHeight()"></i>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      width: 100%;
      height: 100%;
    }
    header {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin-bottom: 12px;
    }
    header:last-child {
      margin-bottom: 0;
    }
    .skeleton {
      height: 10rem;
    }
    app-icon {
      flex: none;
      width: 36px;
      height: 36px;
    }
    app-section-heading {
      flex: 1;
      min-width: 0;
    }
    app-feed-cta {
      flex: none;
      margin-left: auto;
    }
  `,
})
export class FeedItemComponent {
  readonly config = input.required<FeedItem>();

  private readonly renderers = inject(FEED_RENDERERS);
  protected readonly renderer = computed(() => rendererOf(this.config(), this.renderers));

  protected readonly icon = computed(() => this.config().icon?.data?.src);
  protected readonly viewAll = computed(() => viewAllOf(this.config().cta));
  /** Null while the component's code is loading, or when there is no component. */
  protected readonly body = linkedSignal<Type<unknown> | null>(
    () => this.renderer()?.component ?? null,
  );
  protected readonly loadingHeight = computed(() => {
    const renderer = this.renderer();
    return renderer && 'load' in renderer ? renderer.height : undefined;
  });

  constructor() {
    effect(() => {
      const renderer = this.renderer();
      if (renderer && 'load' in renderer && !renderer.component) {
        // Let the browser first draw what is already loaded.
        setTimeout(() => {
          void renderer.load().then((component) => {
            renderer.component = component;
            if (renderer === this.renderer()) {
              this.body.set(component);
            }
          });
        });
      }
    });
  }
}

/** Returns the button "View All" for the heading row. It opens the link of `cta`, but does not show its text. */
function viewAllOf(cta: FeedCta | undefined): Pick<FeedItem<FeedCta>, 'data' | 'analytics'> | null {
  if (!cta || !Object.values<string>(CtaType).includes(cta.type)) {
    return null;
  }
  return {
    analytics: cta.analytics,
    data: {
      type: CtaType.BUTTON,
      data: { text: 'View All', link: cta.data?.link },
      config: {
        ...cta.config,
        fill: ButtonFill.CLEAR,
        size: UiSize.SMALL,
        color: ThemeColor.PRIMARY,
        fontWeight: FontWeight.BOLDER,
      },
      // Aligns the text with the edge of the cards below.
      style: { 'padding-inline': '0', ...cta.style },
    },
  };
}
