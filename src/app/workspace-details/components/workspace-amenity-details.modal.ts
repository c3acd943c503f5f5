import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import type { AmenityGroup } from '../../catalogue/workspace-replies.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { LatestRequest } from '../../core/api/latest-request';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { ProductType } from '../../core/constants/product-type';
import { UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import { IconInfoPopoverTriggerComponent } from '../../ui/info-popover/icon-info-popover-trigger.component';
import type { InfoPopoverConfig } from '../../ui/info-popover/info-popover-config.model';
import { SafeHtmlPipe } from '../../ui/markup/safe-html.pipe';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { AmenitiesLegendComponent } from './amenities-legend.component';
import { AmenityNameComponent } from './amenity-name.component';

export interface AmenityDetailsModalConfig {
  workspaceId: string;
  product: ProductType;
}

/** Shows all amenities of a workspace in groups. Loads them each time it opens. */
@Component({
  selector: 'app-workspace-amenity-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AmenitiesLegendComponent,
    AmenityNameComponent,
    FullScreenModalComponent,
    IconComponent,
    IconInfoPopoverTriggerComponent,
    IonContent,
    LoadingComponent,
    SafeHtmlPipe,
  ],
  templateUrl: './workspace-amenity-details.modal.html',
  styleUrl: './workspace-amenity-details.modal.css',
})
export class WorkspaceAmenityDetailsComponent implements OnInit {
  readonly config = input.required<AmenityDetailsModalConfig>();
  readonly modalDidDismiss = output<ModalClosing>();

  private readonly workspaces = inject(WorkspaceService);

  protected readonly tickIcon = CommonIconsUrls.TICK_ICON;
  protected readonly three = [1, 2, 3];
  protected readonly info: InfoPopoverConfig = {
    size: UiSize.SMALL,
    popoverConfig: {
      config: { content: 'Please check with the workspace during your visit for details' },
    },
  };
  protected readonly request = new LatestRequest();
  /** Null until the amenities have loaded. */
  protected readonly groups = signal<AmenityGroup[] | null>(null);

  ngOnInit(): void {
    const { workspaceId, product } = this.config();
    this.request.send(this.workspaces.getWorkspaceAmenities(workspaceId, product), {
      next: (details) => {
        this.groups.set(details?.amenitiesGroup ?? []);
      },
    });
  }
}
