/*
 * Draws one collection of the feed as a button with an icon, a title and an optional description.
 * The collection is read from the nested config in one place, and both the template and the tap
 * use that value. A tap follows the link of the collection and reports the analytics data of the
 * card, both through FeedLinks.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { ProductType } from '../../core/constants/product-type';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { FeedLinks } from '../feed-links';
import type { CollectionPayload, FeedCard } from '../feed.model';
import { ProductTagComponent } from './product-tag.component';

/** A tile that opens the link of a collection, usually a list of workspaces. */
@Component({
  selector: 'app-feed-collection-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, ProductTagComponent, UiFeedbackDirective],
  template: `
    @if (collection(); as collection) {
      <button
        type="button"
        class="raised"
        appUiFeedback
        [feedbackColor]="feedbackColor"
        (click)="onCollectionCardClick($event)"
      >
        <app-product-tag [isMeetingRoom]="collection.productType === meetingRoom" />
        @if (collection.icon?.src; as icon) {
          <app-icon [src]="icon" aria-hidden="true" />
        }
        <strong>{{ collection.title }}</strong>
        @if (collection.description) {
          <span>{{ collection.description }}</span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    button {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 4px;
      width: 100%;
      height: 100%;
      padding: 28px 4px 12px;
      color: var(--app-ink);
    }
    app-icon {
      width: 32px;
      height: 32px;
      margin-bottom: 4px;
      color: var(--ion-color-secondary);
    }
    strong {
      font: var(--app-type-label);
    }
    span {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class FeedCollectionCardComponent {
  readonly config = input.required<FeedCard<CollectionPayload>>();

  private readonly links = inject(FeedLinks);

  /**
   * This constant and the next one are fields because a template can only reach members of its
   * component.
   */
  protected readonly feedbackColor = ThemeColorCodes.GREY;
  protected readonly meetingRoom = ProductType.MEETING_ROOM;
  /**
   * Undefined while the card has no data or no collection. The template then draws no button, so
   * the host element stays empty.
   */
  protected readonly collection = computed(() => this.config().data?.data.collection);

  protected onCollectionCardClick(event: Event): void {
    // Keeps click handlers on the elements around the tile from reacting to the same tap.
    event.stopPropagation();
    // Each level of the link is optional, so a collection without a link passes undefined here.
    // The tap is still tracked afterwards.
    this.links.follow(this.collection()?.cta?.data?.link);
    // The analytics data sits beside the collection in the card's data, not inside the collection.
    this.links.track(this.config().data?.analytics);
  }
}
