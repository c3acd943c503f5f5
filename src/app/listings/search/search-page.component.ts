/*
 * Wraps the search in a page with a city dropdown and sorts the results by kind. Places, including
 * the place of the phone, go to `PlacePicks`, and workspaces go out through `workspacePicked`. The
 * search itself follows `config`, so the same page serves places and workspaces.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { leaveOnce } from '../../core/navigation/leave-once';
import { ProductType } from '../../core/constants/product-type';
import { LISTING_PAGES } from '../../core/location/selected-location.service';
import { CityDropdownComponent } from '../../sign-in/components/city-dropdown.component';
import { PageComponent } from '../../ui/page/page.component';
import type { SearchLocationWorkspaceConfig } from '../search.model';
import { SearchResultType } from '../search-result-type';
import { type PickedPlace, PlacePicks } from './place-picks';
import type { WorkspaceSearchItem } from './search-item';
import { SearchLocationWorkspaceComponent } from './search-location-workspace.component';

/** The common part of the search pages. It opens a chosen place itself, but leaves a chosen workspace to the page. */
@Component({
  selector: 'app-search-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CityDropdownComponent, PageComponent, SearchLocationWorkspaceComponent],
  template: `
    <app-page class="white">
      <app-city-dropdown slot="end" (chosen)="finish()" />
      <app-search-location-workspace
        [config]="config()"
        (searchItemClickEvent)="
          $event.isLocation ? openPlace($event) : workspacePicked.emit($event)
        "
        (nearMeLocationEvent)="openPlace($event)"
      />
    </app-page>
  `,
  styles: `
    app-city-dropdown {
      margin-inline-end: var(--app-space-4);
    }
  `,
  host: { class: 'ion-page' },
})
export class SearchPageComponent {
  readonly config = input.required<SearchLocationWorkspaceConfig>();
  readonly workspacePicked = output<WorkspaceSearchItem>();

  private readonly picks = inject(PlacePicks);
  private readonly leave = leaveOnce();

  /** Closes the search for places when the member has chosen a city, because a city is a place too. */
  protected finish(): void {
    // A search for workspaces stays open after a change of city, and the search component then
    // loads and searches again for the new city.
    if (this.config().type === SearchResultType.LOCATION) {
      this.leave();
    }
  }

  /**
   * Unlike the modal, this page has no listing under it, so the path comes from the product, with
   * a fixed path for a product without an entry in `LISTING_PAGES`. Only places from a search for
   * desks are remembered, and here that includes "All Locations".
   */
  protected openPlace(place: PickedPlace): void {
    const { product } = this.config();
    void this.picks.open(place, {
      product,
      listingPath: LISTING_PAGES[product] ?? '/tabs/tavlo',
      isListingUnderSearch: false,
      isRemembered: product === ProductType.INDIVIDUAL,
    });
  }
}
