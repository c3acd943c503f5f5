import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { map, type Observable } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { ReferralTemplate } from '../../core/referral/referral.model';
import { ReferralService } from '../../core/referral/referral.service';
import { AccordionGroupComponent } from '../../ui/accordion/accordion-group.component';
import { AccordionComponent } from '../../ui/accordion/accordion.component';
import { PageComponent } from '../../ui/page/page.component';
import { RefreshOverlayComponent } from '../../ui/refresh-overlay/refresh-overlay.component';
import { ReferralErrorMessages } from '../referral-messages';

interface Explanation {
  header?: { title?: string; texts?: string[] };
  /** Steps have a `heading`, questions have a `title`. */
  dataList?: { heading?: string; title?: string; texts?: string[] }[];
  additionalInfo?: { texts?: string[] };
}

/** Explains how to invite friends, and answers frequent questions about it. */
@Component({
  selector: 'app-referral-faqs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccordionComponent, AccordionGroupComponent, PageComponent, RefreshOverlayComponent],
  templateUrl: './referral-faqs.page.html',
  styleUrl: './referral-faqs.page.css',
})
export default class ReferralFaqsPageComponent {
  private readonly referrals = inject(ReferralService);

  /** The icon is turned upside down while its question is open. */
  protected readonly toggleIcon = CommonIconsUrls.CHEVRON_UP;
  protected readonly steps = this.section(
    this.referrals.getReferralStepsData<Explanation>(),
    ReferralErrorMessages.fetchSteps,
  );
  protected readonly faqs = this.section(
    this.referrals.getReferralFAQData<Explanation>(),
    ReferralErrorMessages.fetchReferralFaqs,
  );

  protected retry(): void {
    for (const { request } of [this.steps, this.faqs]) {
      if (request.failure()) {
        request.retry();
      }
    }
  }

  /** Loads one of the two sections. If it fails, the page still shows the other one. */
  private section(call: Observable<ApiResponse<ReferralTemplate<Explanation>>>, problem: string) {
    const request = new LatestRequest();
    const text = signal<Explanation | undefined>(undefined);
    request.send(dataOf(call).pipe(map(({ content }) => content[0])), {
      next: (section) => {
        text.set(section);
      },
    });
    return { text, request, problem };
  }
}
