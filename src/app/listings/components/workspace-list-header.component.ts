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

/** The top of a listing: where the member looks, the search, and the ways to map and filters. */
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
  /** The id of a filter, or nothing for all of them. */
  readonly openFilterModalEvent = output<string | undefined>();
  /** True asks for the map. */
  readonly mapViewToggleEvent = output<boolean>();

  private readonly pages = inject(NavController);

  protected readonly icons = CommonIconsUrls;
  protected readonly sortBy = CommonFilters.SORT_BY;
  protected readonly texts = computed(() => TEXTS[this.config().product]);
  protected readonly location = inject(SelectedLocationService).selected;
  /** An iPhone shows the map only where a message leads to it, and then has the way back. */
  protected readonly hasMapToggle = !inject(UtilsService).isIos();
  protected readonly hasBackButton = !inject(ActivatedRoute).snapshot.data['isFeedPage'];
  protected readonly isChoosingPlace = signal(false);

  protected openSearch(): void {
    void this.pages.navigateForward(this.texts().searchPage);
  }
}
