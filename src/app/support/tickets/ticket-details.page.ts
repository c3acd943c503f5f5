import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { countEvents, whenShown } from '../../core/api/when-shown';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { watchLinksToThisPage } from '../../core/navigation/watch-links-to-this-page';
import { AccordionGroupComponent } from '../../ui/accordion/accordion-group.component';
import { AccordionComponent } from '../../ui/accordion/accordion.component';
import { ButtonComponent } from '../../ui/button/button.component';
import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { PageComponent } from '../../ui/page/page.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { HelpSupportReachOutNoteComponent } from '../components/reach-out-note.component';
import { SupportSubjectComponent } from '../components/support-subject.component';
import type { SupportTicket } from '../support.model';
import { ticketSubject } from '../support-subject';
import { statusChip, ticketFacts } from './ticket-texts';
import { TicketsService } from './tickets.service';

/** Shows one ticket. Right after the ticket was created, a button leads back to help. */
@Component({
  selector: 'app-ticket-details-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    ButtonComponent,
    HelpLoadingComponent,
    HelpSupportReachOutNoteComponent,
    PageComponent,
    RectangleChipComponent,
    SupportSubjectComponent,
  ],
  template: `
    <app-page heading="Ticket Details" [class.dead-end]="isNew">
      <div class="body">
        @if (view(); as view) {
          <section class="card">
            <header>
              <h3>General Details</h3>
              @if (view.chip; as chip) {
                <app-rectangle-chip [chipConfig]="chip.config" [chipData]="chip.data" />
              }
            </header>
            @if (view.subject?.product; as product) {
              <p>{{ product }}</p>
            }
            <strong>{{ view.ticket.issue?.title }}</strong>
            <p class="text">{{ view.ticket.description }}</p>
            @for (fact of view.facts; track $index) {
              <p>{{ fact }}</p>
            }
          </section>
          @if (view.subject; as subject) {
            <app-accordion-group class="card">
              <app-accordion>
                <strong header>
                  {{ subject.product ? 'Booking Details' : 'Payment Details' }}
                </strong>
                <div content>
                  <hr />
                  <app-support-subject [subject]="subject" />
                </div>
              </app-accordion>
            </app-accordion-group>
          }
        } @else {
          <app-help-loading [request]="request">
            <i style="height: 150px"></i>
            <i style="height: 40px"></i>
          </app-help-loading>
        }
        <app-help-support-reach-out-note />
      </div>
      @if (isNew) {
        <app-button footer [field]="homeButton" (btnClick)="help.navigateToHelpSupport()" />
      }
    </app-page>
  `,
  styles: `
    app-accordion-group.card {
      padding-block: var(--app-space-1);
    }
    [content] {
      padding-bottom: var(--app-space-3);
    }
    section.card {
      display: grid;
      gap: var(--app-space-2);
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    h3 {
      margin: 0;
      font: var(--app-type-section);
    }
    strong {
      font: var(--app-type-name);
    }
    .text {
      white-space: pre-line;
      unicode-bidi: plaintext;
    }
  `,
  styleUrl: '../support.css',
})
export default class TicketDetailsPageComponent {
  protected readonly help = inject(HelpSupportNavigationService);
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly ticket = signal<SupportTicket | null>(null);
  protected readonly request = new LatestRequest(this.ticket);

  protected readonly isNew = this.route.data['isNew'] === true;
  protected readonly homeButton = getFooterButtonConfig({ label: 'Back to Home' });
  protected readonly view = computed(() => {
    const ticket = this.ticket();
    return (
      ticket && {
        ticket,
        facts: ticketFacts(ticket),
        chip: statusChip(ticket),
        subject: ticketSubject(ticket),
      }
    );
  });

  constructor() {
    const tickets = inject(TicketsService);
    whenShown(
      () => this.route.paramMap.get('ticketId'),
      (id) => {
        this.request.send(dataOf(tickets.getTicketById(id)), {
          next: (ticket) => {
            this.ticket.set(ticket);
          },
        });
      },
      // Load again when a link or push message leads to this open page, because the ticket may be closed now.
      { changes: countEvents(watchLinksToThisPage()) },
    );
  }
}
