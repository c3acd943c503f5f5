import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { GstAddPageType } from '../../checkout/gst-add-page-type';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { UserProfile } from '../../core/profile/user-profile.model';
import { InfoCardComponent, type InfoCardConfig } from '../../ui/info-card/info-card.component';

/** A card that leads from the profile to the GST details. */
@Component({
  selector: 'app-default-gst-info-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [InfoCardComponent],
  template: `<app-info-card
    [config]="infoCardConfig()"
    (linkClickCallback)="handleGstLinkClick()"
  />`,
})
export class DefaultGstInfoCardComponent {
  readonly config = input.required<NonNullable<UserProfile['gstDetails']>>();

  private readonly pages = inject(NavController);
  private readonly isDefaultGstPresent = computed(() => !!this.config().gst?._id);
  protected readonly infoCardConfig = computed<InfoCardConfig>(() => ({
    icon: { src: CommonIconsUrls.PASSBOOK },
    heading: 'GST Details',
    title: 'Add multiple GST number and address for hassle-free checkout',
    link: {
      show: true,
      data: { data: { text: this.isDefaultGstPresent() ? 'View GST Details' : 'Add GST Details' } },
    },
  }));

  protected handleGstLinkClick(): void {
    void (this.isDefaultGstPresent()
      ? this.pages.navigateForward('/account/gst/list')
      : this.pages.navigateForward('/account/gst/add', {
          queryParams: { pageType: GstAddPageType.SHOW_COMPANY_DETAILS },
        }));
  }
}
