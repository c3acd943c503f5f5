import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { BookingIssueSubcategoryId, IssueCategoryId } from '../../core/support/support-issue.model';
import { PageComponent } from '../../ui/page/page.component';
import { HelpSupportItemCardComponent } from '../../ui/support-cards/help-support-item-card.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { IssuesService } from '../issues.service';
import type { IssueSubcategory } from '../support.model';

const TITLES: Partial<Record<string, string>> = {
  [IssueCategoryId.BOOKING]: 'Which booking are you stuck at?',
  [IssueCategoryId.PAYMENT]: 'Which payment are you stuck at?',
};

/** Lets the member choose the kind of booking or payment that the question is about. */
@Component({
  selector: 'app-issue-subcategories-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HelpLoadingComponent, HelpSupportItemCardComponent, PageComponent],
  template: `
    <app-page [heading]="heading">
      <div class="body">
        @for (subcategory of subcategories(); track subcategory.id) {
          <app-help-support-item-card
            [heading]="subcategory.title"
            [headingStyle]="{ fontWeight: 'normal' }"
            [description]="subcategory.description"
            [isCardClickable]="true"
            (cardClick)="open(subcategory)"
          />
        } @empty {
          <app-help-loading [request]="request"><i></i><i></i></app-help-loading>
        }
      </div>
    </app-page>
  `,
  styleUrl: '../support.css',
})
export default class IssueSubcategoriesPageComponent {
  private readonly help = inject(HelpSupportNavigationService);
  private readonly categoryId = inject(ActivatedRoute).snapshot.paramMap.get('categoryId') ?? '';

  protected readonly request = new LatestRequest();
  protected readonly heading = TITLES[this.categoryId];
  protected readonly subcategories = signal<readonly IssueSubcategory[]>([]);

  constructor() {
    if (!this.heading) {
      void inject(GlobalService).presentToast(
        `issueCategoryId ${this.categoryId} is not allowed`,
        true,
      );
      leaveOnce()();
      return;
    }
    this.request.send(dataOf(inject(IssuesService).getIssueSubcategories(this.categoryId)), {
      next: ({ subcategories = [] }) => {
        this.subcategories.set(subcategories);
      },
    });
  }

  protected open({ id }: IssueSubcategory): void {
    const { NEW, ONGOING, PAST } = BookingIssueSubcategoryId;
    const categoryId = this.categoryId as IssueCategoryId;
    if (id === NEW) {
      this.help.navigateToIssueSelection({ categoryId, subcategoryId: id });
    } else if (categoryId === IssueCategoryId.PAYMENT && id === PAST) {
      this.help.navigateToPaymentSelection({ subcategoryId: id });
    } else if (categoryId === IssueCategoryId.BOOKING && (id === ONGOING || id === PAST)) {
      this.help.navigateToBookingSelection({ subcategoryId: id });
    }
  }
}
