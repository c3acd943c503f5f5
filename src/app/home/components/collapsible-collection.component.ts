/*
 * Shows the children of a feed item in a grid, at first perhaps only some of them, with a link
 * that switches between the short and the full list. All values follow from the config input and
 * one expanded flag: the flag decides which children are shown and which text and icon the link
 * gets. A tap changes only that flag.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';
import type { FeedItem } from '../feed.model';
import { FeedItemComponent } from './feed-item.component';

export interface CollectionConfig {
  /** How many items the collapsed collection shows. All when absent. */
  initialItemsCount?: number;
  /**
   * Absent and 0 both give 3 columns.
   */
  itemsPerRow?: number;
  /**
   * In pixels. Absent gives 16, while 0 is kept and removes the gap.
   */
  spaceBetween?: number;
  /** Despite its name, the text of the link that shows all items. */
  minimizeText?: string;
  maximizeText?: string;
}

/** A grid of tiles. It can first show only some of them, with a link that shows the others. */
@Component({
  selector: 'app-collapsible-collection-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FeedItemComponent, LinkWithIconComponent],
  template: `
    <div
      class="grid"
      [style.--columns]="settings().itemsPerRow || 3"
      [style.gap.px]="settings().spaceBetween ?? 16"
    >
      @for (child of shown(); track $index) {
        <app-feed-item-component [config]="child" animate.enter="appear" animate.leave="vanish" />
      }
    </div>
    @if (children().length > initialCount()) {
      <app-link-with-icon [config]="link()" (linkClick)="toggleCollectionList()" />
    }
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: repeat(var(--columns), minmax(0, 1fr));
      margin-bottom: 24px;
    }
    .grid:last-child {
      margin-bottom: 0;
    }
    app-link-with-icon {
      display: flex;
      justify-content: center;
    }
    .appear {
      animation: fade 200ms ease-out;
    }
    .vanish {
      animation: fade 100ms ease-out reverse;
    }
    @keyframes fade {
      from {
        opacity: 0;
      }
    }
  `,
})
export class CollapsibleCollectionComponent {
  readonly config = input.required<FeedItem<FeedItem[], CollectionConfig>>();

  protected readonly settings = computed(() => this.config().config ?? {});
  protected readonly children = computed(() => this.config().data ?? []);
  /**
   * Without a configured count this equals the number of children, so everything is shown and the
   * link is left out. With 8 children and a count of 6, the grid starts with 6 tiles and the link
   * appears. With 6 children and a count of 6 there is nothing to expand, so there is no link. A
   * count of 0 is kept and shows only the link.
   */
  protected readonly initialCount = computed(
    () => this.settings().initialItemsCount ?? this.children().length,
  );
  /**
   * A new config object collapses the grid again, even if the member had expanded it. A plain
   * signal would carry the expanded state over to the next collection.
   */
  private readonly isExpanded = linkedSignal({ source: this.config, computation: () => false });
  protected readonly shown = computed(() =>
    this.isExpanded() ? this.children() : this.children().slice(0, this.initialCount()),
  );
  /**
   * The two texts are used the other way round from what their names suggest: minimizeText belongs
   * to the collapsed state and maximizeText to the expanded one. An empty text falls back to the
   * default, just like an absent one.
   */
  protected readonly link = computed<LinkWithIconConfig>(() => {
    const { minimizeText, maximizeText } = this.settings();
    return {
      data: {
        text: this.isExpanded() ? maximizeText || 'Show less' : minimizeText || 'Show more',
      },
      config: {
        color: ThemeColor.PRIMARY,
        centered: true,
        size: UiSize.SMALL,
        iconUrl: this.isExpanded() ? CommonIconsUrls.CHEVRON_UP : CommonIconsUrls.CHEVRON_DOWN,
      },
    };
  });

  protected toggleCollectionList(): void {
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
