import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
  output,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { WorkspaceCardType } from '../../catalogue/discovery';
import { parseDistance } from '../../catalogue/distance';
import { deskBookingQuery } from '../../catalogue/with-selected-date';
import { parseWorkHoursTiming } from '../../catalogue/work-hours';
import type { Workspace } from '../../catalogue/workspace.model';
import {
  getFormattedWorkspaceLocation,
  getWorkspaceDisplayName,
  isTavloWorkspaceTemporarilyClosed,
  parseConnectivityDetails,
} from '../../catalogue/workspaces-parser';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { IconComponent } from '../../ui/icon/icon.component';
import { ShortlistToggle } from '../shortlist-toggle';
import type { CardAnalyticsConfig, WorkspaceCardConfig } from '../workspace-card.model';
import { bannerOf, todaysStatus, unavailableNote } from '../workspace-card-texts';
import type { WorkspaceCardPricingConfig } from './workspace-card-pricing.model';
import { WorkspaceCardPricingInfoComponent } from './workspace-card-pricing-info.component';
import { WorkspaceCardFrameComponent } from './workspace-card-frame.component';
import { WorkspaceFtAmenitiesCardComponent } from './workspace-ft-amenities-card.component';

/** The card of a workspace with desks, on Home and in lists. */
@Component({
  selector: 'app-tavlo-workspace-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    WorkspaceCardFrameComponent,
    IconComponent,
    WorkspaceCardPricingInfoComponent,
    WorkspaceFtAmenitiesCardComponent,
  ],
  providers: [ShortlistToggle],
  templateUrl: './tavlo-workspace-card.component.html',
  styleUrl: './workspace-card.css',
})
export class TavloWorkspaceCardComponent {
  readonly config = input.required<WorkspaceCardConfig>();
  readonly analyticsConfig = input<CardAnalyticsConfig | null>();
  /** Emits when a tap on this card's heart has removed the workspace from the shortlist. */
  readonly onRemoveWorkspaceFromShortlist = output<Workspace>();
  /** Emits at every tap on the heart, even if the server then refuses the change. */
  readonly onShortlistStatusUpdate = output();

  private readonly injector = inject(Injector);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  protected readonly shortlist = inject(ShortlistToggle);

  protected readonly icons = CommonIconsUrls;
  private readonly workspace = computed(() => this.config().workspace);
  private readonly desk = computed(() => this.workspace().tavloworkspace);
  private readonly isClosed = computed(() => isTavloWorkspaceTemporarilyClosed(this.workspace()));

  protected readonly view = computed(() => {
    const workspace = this.workspace();
    const address = getFormattedWorkspaceLocation(workspace);
    const isListed = this.config().cardType === WorkspaceCardType.LISTING && workspace.spaceType;
    return {
      name: getWorkspaceDisplayName(workspace),
      address: isListed ? `${workspace.spaceType ?? ''} | ${address}` : address,
      distance: parseDistance(workspace.distance),
      hours: parseWorkHoursTiming(workspace.workHours ?? this.desk()?.workHours),
      connectivity: parseConnectivityDetails(workspace.directions),
      tags: this.desk()?.tags?.product ?? [],
      review: workspace.reviewSummary,
      featuredAmenities: this.desk()?.featuredAmenities ?? [],
    };
  });
  protected readonly photos = computed(() => ({
    spaceImages: this.desk()?.spaceImages,
    imageCarouselConfig: this.config().imageCarouselConfig,
    socialTags: this.desk()?.tags?.social,
    isFavouritedWorkspace: this.shortlist.isOn(),
  }));
  protected readonly banner = computed(() =>
    bannerOf(this.config(), this.desk()?.tags, todaysStatus(this.workspace(), this.isClosed())),
  );
  protected readonly pricing = computed<WorkspaceCardPricingConfig>(() => {
    const workspace = this.workspace();
    return {
      hidePricingInfo: this.config().cardType === WorkspaceCardType.FEED,
      showCta: true,
      cta: { label: workspace.cta?.data?.text || 'Book Desk', disabled: this.isClosed() },
      pricePlan: workspace.tavlopriceplans?.[0],
      spaceType: workspace.spaceType,
      isFreeTrialAvailable: this.desk()?.reservation?.isFreeTrialAvailable,
      product: ProductType.INDIVIDUAL,
    };
  });
  protected readonly note = computed(() =>
    unavailableNote(this.workspace().unavailableReason, this.config().listedDate),
  );

  constructor() {
    effect(() => {
      this.shortlist.setEntry({ workspace: this.workspace(), product: ProductType.INDIVIDUAL });
    });
  }

  protected loadWorkspaceDetailsPage(): void {
    this.sendClick();
    const { selectedDate, workspace } = this.config();
    void this.pages.navigateForward(['/tavlo/workspaces/details', workspace.slug], {
      queryParams: selectedDate ? { selectedDate } : {},
      // The details page shows the data of the card until its own data has loaded.
      state: { workspace: { ...workspace, isFavouritedWorkspace: this.shortlist.isOn() } },
    });
  }

  protected loadReservationPage(): void {
    this.sendClick();
    const { selectedDate, workspace } = this.config();
    void this.pages.navigateForward(['/tavlo/book', workspace._id], {
      queryParams: deskBookingQuery(workspace, selectedDate),
    });
  }

  protected async onShareWorkspace(): Promise<void> {
    const { _id } = this.workspace();
    if (_id) {
      // Load the service only after a tap, because Home shows this card too and must start fast.
      const { WorkspaceService } = await import('../../catalogue/workspace.service');
      this.injector.get(WorkspaceService).shareTavloWorkspaceReferralMessage(_id);
    }
  }

  protected handleShortlistToggleEvent(): void {
    const workspace = this.workspace();
    this.shortlist.toggle(this.view().name, () => {
      this.onRemoveWorkspaceFromShortlist.emit(workspace);
    });
    this.onShortlistStatusUpdate.emit();
  }

  private sendClick(): void {
    const { onclick } = this.analyticsConfig() ?? {};
    if (onclick) {
      this.analytics.trackBackendGeneratedEvent(onclick);
    }
  }
}
