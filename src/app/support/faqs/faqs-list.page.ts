import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { LatestRequest } from '../../core/api/latest-request';
import { whenShown } from '../../core/api/when-shown';
import { isRecord } from '../../core/common/records';
import { PageComponent } from '../../ui/page/page.component';
import { HelpSupportItemCardComponent } from '../../ui/support-cards/help-support-item-card.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { FaqsService } from './faqs.service';

/** Lists the categories of frequent questions. */
@Component({
  selector: 'app-faqs-list-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HelpLoadingComponent, HelpSupportItemCardComponent, PageComponent],
  template: `
    <app-page heading="FAQs">
      <div class="body">
        <h2>What can we help you with?</h2>
        @for (category of categories(); track category.key) {
          <app-help-support-item-card
            [heading]="category.title"
            [headingStyle]="{ fontWeight: 'bolder' }"
            [description]="category.description"
            [isCardClickable]="true"
            (cardClick)="open(category)"
          />
        } @empty {
          <app-help-loading [request]="request" problem="Failed to load FAQs. Try again">
            <i></i><i></i><i></i>
          </app-help-loading>
        }
      </div>
    </app-page>
  `,
  styleUrl: '../support.css',
})
export default class FaqsListPageComponent {
  private readonly faqs = inject(FaqsService);
  private readonly pages = inject(NavController);

  /**
   * Counts the categories at the time of the call, so the field below may be initialised later.
   */
  protected readonly request = new LatestRequest(() => this.categories().length);
  /**
   * The key comes from the reply's object and identifies the card. Title and description may be
   * missing.
   */
  protected readonly categories = signal<
    readonly { key: string; title?: string; description?: string }[]
  >([]);

  /**
   * Each load replaces the whole array. Entries that fail `isRecord` are dropped before the
   * spread, so they make no card. For example, `{ a: { title: 'A' } }` becomes `[{ key: 'a',
   * title: 'A' }]`.
   */
  constructor() {
    whenShown(
      () => true,
      () => {
        this.request.send(this.faqs.getFAQCategories(), {
          next: (categories) => {
            this.categories.set(
              Object.entries(categories)
                .filter(([, category]) => isRecord(category))
                .map(([key, category]) => ({ key, ...category })),
            );
          },
        });
      },
      { reloadsOnReturn: () => true },
    );
  }

  protected open({ key, title }: { key: string; title?: string }): void {
    // Must come before the navigation, because the details page looks up the key while it is being
    // created and goes to the feed if it is absent.
    this.faqs.titles.set(key, title);
    // The key is an element of its own, so the router encodes it as one segment even if it
    // contains a slash.
    void this.pages.navigateForward(['/account/help-support/faqs', key]);
  }
}
