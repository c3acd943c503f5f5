import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import { PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { PageComponent } from '../../ui/page/page.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import type { CommunityBenefit } from '../community-benefit.model';
import { CommunityBenefitService } from '../community-benefit.service';
import { BenefitCardComponent } from '../components/benefit-card.component';

/** What partner companies offer to members. */
@Component({
  selector: 'app-community-benefits',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BenefitCardComponent, PageComponent, PagedListComponent],
  template: `
    <app-page heading="Community Benefits">
      <div class="stack">
        <app-paged-list
          [list]="benefits"
          [emptyState]="noBenefits"
          problem="Error Loading Community Benefits. Please try again"
        >
          <ng-template #skeleton><i class="skeleton" style="height: 148px"></i></ng-template>
          @for (benefit of benefits.items(); track benefit._id) {
            <app-benefit-card [benefit]="benefit" (opened)="loadCommunityBenefit(benefit)" />
          }
        </app-paged-list>
      </div>
    </app-page>
  `,
})
export default class CommunityBenefitsComponent {
  private readonly service = inject(CommunityBenefitService);
  private readonly pages = inject(NavController);

  protected readonly noBenefits = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'No benefits at the moment',
  };
  /** The server does not say which page is the last one, so the list ends with the first empty page. */
  protected readonly benefits = new PagedList<CommunityBenefit>((pageNo) =>
    dataOf(this.service.getCommunityBenefits(pageNo)).pipe(
      map(({ benefits }) => ({ items: benefits ?? [], next: Boolean(benefits?.length) })),
    ),
  );

  constructor() {
    this.benefits.load();
  }

  protected loadCommunityBenefit({ slug }: CommunityBenefit): void {
    void this.pages.navigateForward(['/community/benefits', slug]);
  }
}
