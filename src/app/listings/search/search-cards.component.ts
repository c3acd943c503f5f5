/*
 * Turns a list of places or workspaces into small cards and emits the tapped item unchanged.
 * Whether an item is a location decides its width, its icon and how its second line is built. For
 * workspaces, the product settles the icon and the format of that line. An empty second line is
 * left out of the card.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { getFormattedWorkspaceLocation } from '../../catalogue/workspaces-parser';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import type { ListedProduct } from '../filters/filter.model';
import type { SearchItem } from './search-item';
import { WorkspaceSearches } from './search-texts';

/** Recent or popular places or workspaces, each on a small card. */
@Component({
  selector: 'app-search-cards',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    @for (item of items(); track $index) {
      <button
        type="button"
        appUiFeedback
        [class.wide]="!item.isLocation"
        (click)="picked.emit(item)"
      >
        <app-icon [src]="iconOf(item)" aria-hidden="true" />
        <span>
          <strong>{{ item.name }}</strong>
          @if (detailsOf(item); as details) {
            <small>{{ details }}</small>
          }
        </span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--app-space-2);
    }
    button {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      max-width: 100%;
      min-height: var(--app-touch);
      padding: var(--app-space-1) var(--app-space-3);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-press);
      background: var(--app-card);
      text-align: start;
      color: var(--app-ink);
    }
    /* Cards of workspaces fill the line, because two rarely fit side by side and different widths are hard to read. */
    .wide {
      flex: 1 1 auto;
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
      color: var(--app-ink-3);
    }
    span {
      min-width: 0;
    }
    strong,
    small {
      display: block;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    strong {
      font: var(--app-type-label);
    }
    small {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class SearchCardsComponent {
  /**
   * Places and workspaces may be mixed, since each card looks at its own item.
   */
  readonly items = input.required<readonly SearchItem[]>();
  readonly product = input.required<ListedProduct>();
  /** Places outside this city also show the name of their own city. */
  readonly citySlug = input<string>();
  /**
   * Carries the same object that came in, so the parent can tell places from workspaces by the
   * same flag.
   */
  readonly picked = output<SearchItem>();

  /**
   * Places share one icon whatever the product is; the icon of a workspace follows the product of
   * the whole list.
   */
  protected iconOf(item: SearchItem): string {
    return item.isLocation ? CommonIconsUrls.LOCATION : WorkspaceSearches[this.product()].icon;
  }

  /**
   * Returns an empty string when there is nothing to add, which the template treats as no details.
   */
  protected detailsOf(item: SearchItem): string {
    if (item.isLocation) {
      // With the city slug "pune", a place in Pune gets no second line, while one in Bengaluru
      // shows its city. If no slug is passed in, every place with a city shows it.
      return item.city && item.city.slug !== this.citySlug() ? item.city.name : '';
    }
    // Desks join what is known: the type "Coworking" and the location "Baner" give "COWORKING |
    // Baner". If one of them is missing, the filter drops it together with the separator, leaving
    // just "Baner" when there is no type.
    return this.product() === ProductType.MEETING_ROOM
      ? getFormattedWorkspaceLocation(item)
      : [item.spaceType?.toUpperCase(), item.location].filter(Boolean).join(' | ');
  }
}
