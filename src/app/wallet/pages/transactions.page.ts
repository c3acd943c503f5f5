import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import { PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { countEvents, whenShown } from '../../core/api/when-shown';
import { watchLinksToThisPage } from '../../core/navigation/watch-links-to-this-page';
import { WalletService } from '../../core/wallet/wallet.service';
import { PageComponent } from '../../ui/page/page.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { type TabItem, TabsComponent } from '../../ui/tab-strip/tabs.component';
import { TransactionCardComponent } from '../components/transaction-card.component';
import { type TransactionDisplay, toTransactionDisplay } from '../transaction-display';
import { TransactionCategory } from '../transaction.model';
import { TransactionsService } from '../transactions.service';

const PAGE_LIMIT = 10;

const TABS: Omit<TabItem<TransactionCategory>, 'selected'>[] = [
  { label: 'All Transactions', value: TransactionCategory.ALL_TRANSACTIONS },
  { label: 'Bookings', value: TransactionCategory.BOOKINGS },
  { label: 'Payments', value: TransactionCategory.PAYMENTS },
  { label: 'Others', value: TransactionCategory.OTHERS },
];

/** Lists the transactions of the member's wallet. */
@Component({
  selector: 'app-transactions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent, PagedListComponent, TabsComponent, TransactionCardComponent],
  template: `
    <app-page heading="My Transactions">
      <app-tabs [tabsData]="tabs()" (selectedTab)="category.set($event)" />
      <div class="stack">
        <app-paged-list
          [list]="transactions"
          [emptyState]="emptyStateConfig"
          problem="Error in loading My Transactions. Please try again"
        >
          <ng-template #skeleton><i class="skeleton" style="height: 136px"></i></ng-template>
          @for (transaction of transactions.items(); track transaction.id) {
            <app-transaction-card
              class="entry"
              [transaction]="transaction"
              (opened)="loadTransactionDetailsPage(transaction)"
            />
          }
        </app-paged-list>
      </div>
    </app-page>
  `,
  styles: `
    app-transaction-card {
      contain-intrinsic-size: auto 150px;
    }
  `,
})
export default class TransactionsPage {
  private readonly service = inject(TransactionsService);
  private readonly pages = inject(NavController);

  protected readonly emptyStateConfig = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'No transactions found',
  };
  protected readonly category = signal<TransactionCategory>(TransactionCategory.ALL_TRANSACTIONS);
  protected readonly tabs = computed(() =>
    TABS.map((tab) => ({ ...tab, selected: tab.value === this.category() })),
  );
  protected readonly transactions = new PagedList<TransactionDisplay, [TransactionCategory]>(
    (pageNo, selectedCategory) =>
      dataOf(
        this.service.getTransactionsList({ pageNo, pageLimit: PAGE_LIMIT, selectedCategory }),
      ).pipe(
        map(({ transactions = [], pagination }) => ({
          items: transactions.map(toTransactionDisplay),
          // Only says that there are more, even if it is a number.
          next: !!pagination?.next,
        })),
      ),
  );

  constructor() {
    const wallet = toSignal(inject(WalletService).wallet$);
    const openings = countEvents(watchLinksToThisPage());
    whenShown(
      () => this.category(),
      (category) => {
        this.transactions.load(category);
      },
      {
        // Load the list again when the balance has changed, because there may be a new transaction. Also load it again
        // when a push message leads to this open page.
        changes: () => `${wallet()?.balance} ${openings()}`,
      },
    );
  }

  protected loadTransactionDetailsPage({ id }: TransactionDisplay): void {
    void this.pages.navigateForward(['/transactions/details', id]);
  }
}
