/*
 * Turns a call to action from the feed into the config of either a button or a text link,
 * depending on its type. At most one of the two computed configs is set, and the template draws
 * the one that exists. Both report a tap to the same handler, which tracks it and then follows the
 * link.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { ButtonExpand } from '../../core/constants/ui';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { ButtonComponent } from '../../ui/button/button.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import { FeedLinks } from '../feed-links';
import { CtaType, type FeedCta, type FeedItem } from '../feed.model';

/** A button or link that the server has put into the feed. */
@Component({
  selector: 'app-feed-cta',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, LinkWithIconComponent],
  template: `
    @if (button(); as button) {
      <app-button [field]="button" (btnClick)="onCtaClick($event)" />
    } @else if (link(); as link) {
      <app-link-with-icon [config]="link" (linkClick)="onCtaClick($event)" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    app-link-with-icon {
      margin: 0 4px;
    }
  `,
})
export class FeedCtaComponent {
  /**
   * Asks only for the two properties used here, so a parent can pass a small object instead of a
   * complete feed item.
   */
  readonly config = input.required<Pick<FeedItem<FeedCta>, 'data' | 'analytics'>>();

  private readonly links = inject(FeedLinks);
  private readonly cta = computed(() => this.config().data);

  /**
   * Null for any type but a button. For a type that is neither button nor link both configs are
   * null, and nothing is drawn. The server's config is spread first, so the properties listed
   * after it win over values of the same name. The button takes the full width unless the config
   * says otherwise.
   */
  protected readonly button = computed<ButtonConfig | null>(() => {
    const cta = this.cta();
    return cta?.type === CtaType.BUTTON
      ? {
          ...cta.config,
          expand: cta.config?.expand ?? ButtonExpand.FULL,
          label: cta.data?.text,
          iconPath: cta.data?.icon?.src,
          cssStyles: cta.style,
        }
      : null;
  });
  /**
   * Copies only the listed settings instead of spreading the config. A missing text becomes an
   * empty one, and the icon is hidden when the server sends no source for it.
   */
  protected readonly link = computed<LinkWithIconConfig | null>(() => {
    const cta = this.cta();
    return cta?.type === CtaType.LINK
      ? {
          data: { text: cta.data?.text ?? '' },
          config: {
            color: cta.config?.color,
            size: cta.config?.size,
            fontWeight: cta.config?.fontWeight,
            iconUrl: cta.data?.icon?.src,
            hideIcon: !cta.data?.icon?.src,
            cssStyles: cta.style,
          },
        }
      : null;
  });

  /** Stops the event, so that nothing around the button reacts to the same tap. */
  protected onCtaClick(event: Event): void {
    event.stopPropagation();
    // Tracking comes first, so the tap is reported before following the link can lead away from
    // the page.
    this.links.track(this.config().analytics);
    this.links.follow(this.cta()?.data?.link?.data);
  }
}
