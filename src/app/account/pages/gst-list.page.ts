import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { GstListComponent } from '../../checkout/components/gst-list.component';
import { type GstListConfig, parseGstListConfig } from '../../checkout/gst-list';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { ConfirmationService } from '../../core/overlays/confirmation.service';
import { GstErrorMessages } from '../../core/profile/gst-error-messages';
import type { GstDetail } from '../../core/profile/user-profile.model';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { PageComponent } from '../../ui/page/page.component';
import { GstListActionCardComponent } from '../components/gst-list-action-card.component';

/** Lists the GST entries that the member has saved for invoices. */
@Component({
  selector: 'app-add-gst-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [GstListActionCardComponent, GstListComponent, PageComponent],
  template: `
    <app-page heading="GST Details">
      <app-gst-list
        heading="Add, edit or delete GST details"
        [config]="request.isLoading() ? null : list()"
      >
        <ng-template let-gst>
          <app-gst-list-action-card
            [config]="{ gst }"
            (deleteCallback)="delete($event)"
            (markDefaultCallback)="markDefault($event)"
            (editCallback)="edit($event)"
          />
        </ng-template>
      </app-gst-list>
    </app-page>
  `,
})
export default class AddGstDetailsComponent {
  private readonly profile = inject(UserProfileService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly confirmation = inject(ConfirmationService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();

  protected readonly request = new LatestRequest();
  protected readonly list = signal<GstListConfig | null>(null);

  /** Loads the list at every visit, because other pages add and edit entries and change the company's name. */
  ionViewWillEnter(): void {
    this.load();
  }

  protected edit({ _id }: GstDetail): void {
    void this.pages.navigateForward(['/account/gst/edit', _id]);
  }

  protected async delete({ _id, gstNumber }: GstDetail): Promise<void> {
    const isSure = await this.confirmation.confirm({
      header: 'Delete Details?',
      message:
        'Are you sure you want to delete these details from your GST Details? This cannot be undone.',
      yes: 'Yes, Delete',
    });
    if (!isSure) {
      return;
    }
    await this.saver.save(this.profile.deleteUserGstDetail(_id), {
      saved: () => {
        const text = `DELETED the GST details for GST number ${gstNumber}`;
        void this.global.presentToast(text, true);
        if (this.list()?.gsts.others.length) {
          this.load();
        } else {
          this.leave();
        }
      },
      refused: GstErrorMessages.gstDelete,
    });
  }

  protected markDefault({ _id, gstNumber }: GstDetail): Promise<void> {
    return this.saver.save(this.profile.markUserGstDefault({ _id }), {
      saved: () => {
        void this.global.presentToast(`Default GST Details changed to GST No. ${gstNumber}`, true);
        this.load();
      },
      refused: GstErrorMessages.gstMarkDefault,
    });
  }

  private load(): void {
    this.request.send(dataOf(this.profile.getGstList()), {
      next: (list) => {
        this.list.set(parseGstListConfig(list));
      },
      error: () => {
        const reason = this.request.failure()?.reason;
        void this.global.presentToast(reason || GstErrorMessages.gstList);
        this.leave();
      },
    });
  }
}
