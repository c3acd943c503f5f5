/*
 * Puts the search for places into a full-screen modal and hands the chosen place to `PlacePicks`.
 * A tapped item and the place of the phone both end in `openListing`, which opens the place and
 * then closes the modal. The parent hears of this only through `modalDismissEvent`, which passes
 * on the `closed` event of the inner modal.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { ProductType } from '../../core/constants/product-type';
import { pathOf } from '../../core/navigation/path-of';
import { CityDropdownComponent } from '../../sign-in/components/city-dropdown.component';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import type { SearchLocationModalConfig } from '../listing-header.model';
import { SearchResultType } from '../search-result-type';
import type { SearchLocationWorkspaceConfig } from '../search.model';
import { type PickedPlace, PlacePicks } from './place-picks';
import { AllLocationsOption, type SearchItem } from './search-item';
import { SearchLocationWorkspaceComponent } from './search-location-workspace.component';

/** The modal in which the member chooses another place. The listing under it then starts a new search. */
@Component({
  selector: 'app-search-location-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CityDropdownComponent,
    FullScreenModalComponent,
    IonContent,
    SearchLocationWorkspaceComponent,
  ],
  template: `
    <app-full-screen-modal (closed)="modalDismissEvent.emit($event)">
      @if (hasCityChoice()) {
        <app-city-dropdown modalHeading />
      }
      <ion-content>
        <app-search-location-workspace
          [config]="search()"
          (searchItemClickEvent)="handleSearchItemClickEvent($event)"
          (nearMeLocationEvent)="openListing($event)"
        />
      </ion-content>
    </app-full-screen-modal>
  `,
})
export class SearchLocationModalComponent {
  readonly config = input.required<SearchLocationModalConfig>();
  readonly modalDismissEvent = output<ModalClosing>();

  private readonly picks = inject(PlacePicks);
  private readonly router = inject(Router);
  /**
   * Can be read only after the view exists. `openListing` meets this, because it is called from
   * events of the template.
   */
  private readonly modal = viewChild.required(FullScreenModalComponent);

  /** Whether the member can choose a city. Not for meeting rooms, because only few cities have them. */
  protected readonly hasCityChoice = computed(
    () => this.config().product !== ProductType.MEETING_ROOM,
  );
  /**
   * Gives no `city`, so the search follows the selected city and reacts when the member changes it
   * in the dropdown.
   */
  protected readonly search = computed<SearchLocationWorkspaceConfig>(() => ({
    type: SearchResultType.LOCATION,
    product: this.config().product,
  }));

  protected handleSearchItemClickEvent(item: SearchItem): void {
    // The check narrows the type to a place. A workspace would be ignored, but the search above is
    // fixed to places.
    if (item.isLocation) {
      void this.openListing(item);
    }
  }

  /**
   * Uses the path of the current URL, because the listing to search again is the page under the
   * modal. "All Locations" is not remembered, while any other place is, including that of the
   * phone. The modal closes only after `open` has finished, so it stays on the screen if `open`
   * fails.
   */
  protected async openListing(place: PickedPlace): Promise<void> {
    await this.picks.open(place, {
      product: this.config().product,
      listingPath: pathOf(this.router.url),
      isListingUnderSearch: true,
      isRemembered: place._id !== AllLocationsOption._id,
    });
    await this.modal().close();
  }
}
