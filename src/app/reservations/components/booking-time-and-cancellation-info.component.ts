import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { timeOfDay } from '../../catalogue/work-hours';
import type { GroupedWorkHours } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { WorkHourStatus } from '../../core/errors/api-error.model';
import { IconComponent } from '../../ui/icon/icon.component';
import type { PolicyBlock } from '../desks/desk-prebooking.model';
import { CancellationPolicyPreviewParserComponent } from './cancellation-policy-preview-parser.component';

export interface BookingTimeAndCancellationInfoConfig {
  product: ProductType;
  workspace: {
    _id: string;
    displayName: string;
    meetingroomCapacity?: number;
    workHours?: readonly GroupedWorkHours[];
  };
  cancellationPolicy?: PolicyBlock | null;
  coverChargePolicy?: PolicyBlock | null;
}

/** Shows the workspace that the member is booking: its name, its opening hours, and the policies in `config`. */
@Component({
  selector: 'app-booking-time-and-cancellation-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CancellationPolicyPreviewParserComponent, IconComponent],
  templateUrl: './booking-time-and-cancellation-info.component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-3);
    }
    header {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
    }
    h2,
    h3 {
      margin: 0;
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    h3 {
      font: var(--app-type-name);
    }
    .seats,
    p {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin: 0;
      font: var(--app-type-small);
    }
    .seats {
      flex: none;
      padding: 4px 8px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-grey);
    }
    app-icon {
      flex: none;
      font-size: 1rem;
    }
    .days {
      color: var(--app-ink-2);
    }
    .charges {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      padding: 12px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-warning);
    }
  `,
})
export class BookingTimeAndCancellationInfoComponent {
  readonly config = input.required<BookingTimeAndCancellationInfoConfig>();

  private readonly pages = inject(NavController);

  protected readonly icons = CommonIconsUrls;
  protected readonly hours = computed(() =>
    (this.config().workspace.workHours ?? []).map(({ status, workHour, days }) => ({
      days,
      timings:
        status === WorkHourStatus.OPEN && workHour
          ? `${timeOfDay(workHour.startTime)} - ${timeOfDay(workHour.endTime)}`
          : 'Closed',
    })),
  );
  protected readonly coverCharges = computed(() => {
    const { title, dataList = [] } = this.config().coverChargePolicy?.data ?? {};
    return dataList.length
      ? { title: title || 'Cover Charges', texts: dataList.flatMap(({ texts }) => texts ?? []) }
      : null;
  });

  protected openCancellationPolicy(): void {
    const { product, workspace } = this.config();
    void this.pages.navigateForward(
      product === ProductType.MEETING_ROOM
        ? [
            '/meeting-room/workspaces/policy/cancellation',
            workspace._id,
            workspace.meetingroomCapacity,
          ]
        : ['/tavlo/workspaces/policy/cancellation', workspace._id],
    );
  }
}
