import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { isGoodReply } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { ErrorService } from '../../core/errors/error.service';
import { handleApiErrors } from '../../core/errors/handle-api-errors';
import { leaveOnce } from '../../core/navigation/leave-once';
import { PageComponent } from '../../ui/page/page.component';
import {
  ApplyCouponFormComponent,
  type ApplyCouponFormConfig,
} from '../components/apply-coupon-form.component';
import { couponsIn } from '../components/coupon-texts';
import { COUPON_SOURCE } from './coupon-source';

/** The coupons for one purchase. The page closes when a coupon has been applied. */
@Component({
  selector: 'app-coupons',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ApplyCouponFormComponent, PageComponent],
  template: `
    <app-page [heading]="source.title">
      <app-apply-coupon-form
        [config]="form()"
        [loading]="list.isLoading()"
        (applyCoupon)="applyCouponCode($event)"
      />
    </app-page>
  `,
  styles: `
    app-apply-coupon-form {
      padding: var(--app-space-4);
    }
  `,
})
export default class CouponsComponent {
  protected readonly source = inject(COUPON_SOURCE);
  private readonly errors = inject(ErrorService);
  private readonly global = inject(GlobalService);
  private readonly leave = leaveOnce();
  private readonly id = String(inject(ActivatedRoute).snapshot.paramMap.get(this.source.idParam));
  private isApplying = false;

  protected readonly list = new LatestRequest();
  protected readonly form = signal<ApplyCouponFormConfig>({ coupons: [] });

  constructor() {
    this.list.send(
      this.source.getCoupons(this.id).pipe(handleApiErrors(this.errors, { onError: this.leave })),
      {
        next: (reply) => {
          if (isGoodReply(reply)) {
            this.form.set({ coupons: couponsIn(reply.data) });
          }
        },
      },
    );
  }

  protected async applyCouponCode(code: string): Promise<void> {
    if (this.isApplying) {
      return;
    }
    const { emptyCodeMessage } = this.source;
    if (!code && emptyCodeMessage) {
      void this.global.presentToast(emptyCodeMessage, true);
      return;
    }
    this.isApplying = true;
    try {
      const reply = await this.global.showWhile(
        '',
        firstValueFrom(this.source.applyCoupon(this.id, code).pipe(handleApiErrors(this.errors)), {
          defaultValue: null,
        }),
      );
      if (reply?.success) {
        this.leave();
      }
    } finally {
      this.isApplying = false;
    }
  }
}
