import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonFilters } from '../../catalogue/discovery';
import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { HeaderComponent } from '../../ui/header/header.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { InputStaticComponent } from '../../ui/search-bar/input-static.component';
import type { ListedProduct } from '../filters/filter.model';
import type { WorkspaceListHeaderConfig } from '../listing-header.model';
import { SearchLocationModalComponent } from '../search/search-location.modal';
import { PlaceButtonComponent } from './place-button.component';

const TEXTS: Record<ListedProduct, { label: string; placeholder: string; searchPage: string }> = {
  [ProductType.INDIVIDUAL]: {
    label: 'Explore Workspaces in',
    placeholder: 'Search for workspaces',
    searchPage: '/tavlo/search/workspace',
  },
  [ProductType.MEETING_ROOM]: {
    label: 'Explore Meeting Rooms in',
    placeholder: 'Search for meeting rooms',
    searchPage: '/meeting-room/search/workspace',
  },
};

/** The header of a listing: the selected place, the search field, and buttons for the map, filters and sorting. */
@Component({
  selector: 'app-workspace-list-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    HeaderComponent,
    IconComponent,
    InputStaticComponent,
    IonToolbar,
    NgTemplateOutlet,
    PlaceButtonComponent,
    SearchLocationModalComponent,
    UiFeedbackDirective,
  ],
  templateUrl: './workspace-list-header.component.html',
  styleUrl: './workspace-list-header.component.css',
})
export class WorkspaceListHeaderComponent {
  readonly config = input.required<WorkspaceListHeaderConfig>();
  /** The id of the filter with which the page of filters opens. If undefined, it opens with its first filter. */
  readonly openFilterModalEvent = output<string | undefined>();
  /** True for the map, false for the list. */
  readonly mapViewToggleEvent = output<boolean>();

  private readonly pages = inject(NavController);

  protected readonly icons = CommonIconsUrls;
  protected readonly sortBy = CommonFilters.SORT_BY;
  protected readonly texts = computed(() => TEXTS[this.config().product]);
  protected readonly location = inject(SelectedLocationService).selected;
  /** Whether a button opens the map. On iPhones and iPads, only a link can open it. */
  protected readonly hasMapToggle = !inject(UtilsService).isIos();
  protected readonly hasBackButton = !inject(ActivatedRoute).snapshot.data['isFeedPage'];
  protected readonly isChoosingPlace = signal(false);

  protected openSearch(): void {
    void this.pages.navigateForward(this.texts().searchPage);
  }
}
