import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, firstValueFrom, forkJoin, of } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { isExpiredSession, isGoodReply } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/common/leave-once';
import { GstAddPageType } from '../account-page-type';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { GstErrorMessages } from '../../core/profile/gst-error-messages';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { CompanyDetailActionCardComponent } from '../components/company-detail-action-card.component';
import { GstSelectCardComponent } from '../components/gst-select-card.component';
import { type GstListConfig, parseGstListConfig } from '../gst-list';
import { PaymentService } from '../payment.service';

/** Which GST entry the invoice of a cart carries. */
@Component({
  selector: 'app-checkout-gst-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CompanyDetailActionCardComponent,
    FooterBodyComponent,
    GstSelectCardComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    SecondaryHeaderComponent,
  ],
  templateUrl: './checkout-gst-list.page.html',
  styleUrl: './checkout.page.css',
})
export default class CheckoutGstListComponent {
  private readonly profile = inject(UserProfileService);
  private readonly payments = inject(PaymentService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();
  private readonly cartId = String(inject(ActivatedRoute).snapshot.paramMap.get('cartId'));

  protected readonly request = new LatestRequest();
  protected readonly header = { title: 'GST Details' };
  protected readonly list = signal<GstListConfig | null>(null);
  /** The entry that the cart carries now. */
  private readonly checkoutGstId = signal<string | undefined>(undefined);
  protected readonly updatedGstId = signal<string | null | undefined>(undefined);
  private readonly isSaving = signal(false);
  private readonly isUnchanged = signal(false);

  protected readonly addButton: ButtonConfig = {
    label: 'Add New GST Details',
    color: 'primary',
    fill: 'outline',
    size: 'large',
    expand: 'block',
    iconPath: CommonIconsUrls.ADD_PRIMARY,
    iconSlot: 'start',
  };
  protected readonly confirmButton = computed(() =>
    getFooterButtonConfig({ label: 'Confirm', disabled: this.isUnchanged() }),
  );

  /** Also after an entry has been added, or the company's name changed. */
  ionViewWillEnter(): void {
    this.request.send(forkJoin([this.profile.getGstList(), this.payments.getCart(this.cartId)]), {
      next: ([gsts, cart]) => {
        if (isGoodReply(gsts) && isGoodReply(cart)) {
          const gstId = cart.data.gstDetails?._id;
          this.list.set(parseGstListConfig(gsts.data));
          this.checkoutGstId.set(gstId);
          this.updatedGstId.set(gstId);
          this.isUnchanged.set(false);
        } else if (![gsts, cart].some(isExpiredSession)) {
          this.giveUp(gsts.reason || cart.reason);
        }
      },
      error: () => {
        this.giveUp();
      },
    });
  }

  protected addGst(): void {
    void this.pages.navigateForward('/account/gst/add', {
      queryParams: this.list()?.gsts.default
        ? {}
        : { pageType: GstAddPageType.SHOW_COMPANY_DETAILS },
    });
  }

  /** A second tap withdraws a new choice, but not the one that the cart has already. */
  protected choose(gstId: string): void {
    if (this.isSaving()) {
      return;
    }
    const isCurrent = gstId === this.checkoutGstId();
    this.updatedGstId.update((chosen) => (chosen === gstId && !isCurrent ? null : gstId));
    this.isUnchanged.set(isCurrent);
  }

  protected readonly confirm = async (): Promise<void> => {
    this.isSaving.set(true);
    const reply = await firstValueFrom(
      this.payments
        .updateCartGst(this.cartId, this.updatedGstId())
        .pipe(catchError(() => of(null))),
    );
    this.isSaving.set(false);
    if (reply?.success) {
      void this.global.presentToast('GST Details updated successfully');
      this.leave();
    } else if (!isExpiredSession(reply)) {
      void this.global.presentToast(reply?.reason ?? GstErrorMessages.gstUpdateCheckout, true);
    }
  };

  private giveUp(reason?: string): void {
    void this.global.presentToast(reason || GstErrorMessages.gstListCheckout);
    this.leave();
  }
}
