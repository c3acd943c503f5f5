import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import type { CartGstDetails } from '../payment.model';
import {
  AddDetailActionCardComponent,
  type AddDetailActionCardConfig,
} from './add-detail-action-card.component';

export interface CheckoutGstCardConfig {
  loading: boolean;
  gstCard?: CartGstDetails | null;
}

/** Shows the GST entry on a cart's invoice, or lets the member add one. */
@Component({
  selector: 'app-add-checkout-gst-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AddDetailActionCardComponent, IconComponent],
  template: `
    @if (config().loading) {
      <i class="skeleton" style="height: 62px"></i>
    } @else {
      <app-add-detail-action-card
        [config]="card()"
        (clickEvent)="entry() ? removeDetailsCallback.emit() : addDetailsCallback.emit()"
      >
        @if (entry(); as gst) {
          <p>Company Legal Name: {{ gst.company }}</p>
          <p>GST number: {{ gst.gstNumber }}</p>
          <p class="address">GST address: {{ gst.address }}</p>
          <button type="button" (click)="updateDetailCallback.emit()">
            <app-icon [src]="editIcon" aria-hidden="true" /> Edit GST Details
          </button>
        }
      </app-add-detail-action-card>
    }
  `,
  styleUrl: './checkout-card.css',
})
export class AddCheckoutGstCardComponent {
  readonly config = input.required<CheckoutGstCardConfig>();
  readonly addDetailsCallback = output();
  readonly updateDetailCallback = output();
  readonly removeDetailsCallback = output();

  protected readonly editIcon = CommonIconsUrls.EDIT_PRIMARY;
  protected readonly entry = computed(() => {
    const { gstCard } = this.config();
    return gstCard?._id ? gstCard : null;
  });
  protected readonly card = computed<AddDetailActionCardConfig>(() => ({
    icon: { src: CommonIconsUrls.PASSBOOK, color: ThemeColor.DARK },
    heading: this.entry() ? 'GST Details' : 'Add GST Details',
    isDetailedView: this.entry() !== null,
  }));
}
