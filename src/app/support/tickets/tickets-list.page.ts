import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';

import { PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { PageComponent } from '../../ui/page/page.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { ContactSupportCardComponent } from '../../ui/support-cards/contact-support-card.component';
import { TabsComponent } from '../../ui/tab-strip/tabs.component';
import { type SupportTicket, TicketStatus } from '../support.model';
import { ticketFacts } from './ticket-texts';
import { TicketsService } from './tickets.service';

/** Lists the member's open and closed tickets. */
@Component({
  selector: 'app-tickets-list-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ContactSupportCardComponent,
    PageComponent,
    PagedListComponent,
    TabsComponent,
    UiFeedbackDirective,
  ],
  template: `
    <app-page heading="My Tickets">
      <app-tabs [tabsData]="tabs()" (selectedTab)="status.set($event)" />
      <div class="body">
        <app-paged-list [list]="tickets" [emptyState]="noTickets">
          <ng-template #skeleton><i class="skeleton" style="height: 100px"></i></ng-template>
          @for (ticket of tickets.items(); track ticket.externalTicketId) {
            <button
              type="button"
              class="card"
              appUiFeedback
              (click)="help.navigateToTicketDetails(ticket.externalTicketId)"
            >
              <span>
                <small>{{ ticket.issue?.category?.title }}</small>
                <strong>{{ ticket.issue?.title }}</strong>
                @for (fact of factsOf(ticket); track $index) {
                  <span>{{ fact }}</span>
                }
              </span>
            </button>
          }
        </app-paged-list>
        @if (!tickets.items().length && tickets.state() !== 'LOADING') {
          <app-contact-support-card />
        }
      </div>
    </app-page>
  `,
  styles: `
    /* With large text, the tabs stand one below the other, so that both can be seen. */
    app-tabs {
      flex-wrap: wrap;
    }
    .card span,
    small,
    strong {
      display: block;
    }
    small {
      font: var(--app-type-small-label);
      text-transform: uppercase;
      color: var(--app-ink-3);
    }
    strong {
      margin-block: var(--app-space-1);
      font: var(--app-type-name);
    }
  `,
  styleUrl: '../support.css',
})
export default class TicketsListPageComponent {
  private readonly service = inject(TicketsService);
  protected readonly help = inject(HelpSupportNavigationService);

  protected readonly noTickets = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'No tickets found',
  };
  protected readonly factsOf = ticketFacts;
  protected readonly status = signal<TicketStatus>(TicketStatus.OPEN);
  protected readonly tabs = computed(() =>
    [
      { label: 'Open Tickets', value: TicketStatus.OPEN },
      { label: 'Closed Tickets', value: TicketStatus.CLOSED },
    ].map((tab) => ({ ...tab, selected: tab.value === this.status() })),
  );
  protected readonly tickets = new PagedList<SupportTicket, [TicketStatus]>((pageNo, status) =>
    dataOf(this.service.getTickets(status, pageNo, 6)).pipe(
      map(({ tickets, paginationParam }) => ({ items: tickets, next: paginationParam?.next })),
    ),
  );

  constructor() {
    whenShown(
      this.status,
      (status) => {
        this.tickets.load(status);
      },
      // Load again on return: a ticket may have been created or closed since.
      { reloadsOnReturn: () => true },
    );
  }
}
