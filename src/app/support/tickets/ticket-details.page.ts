import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { HelpSupportNavigationService } from '../../core/common/help-support-navigation.service';
import { AccordionGroupComponent } from '../../ui/accordion/accordion-group.component';
import { AccordionComponent } from '../../ui/accordion/accordion.component';
import { ButtonComponent } from '../../ui/button/button.component';
import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { HelpSupportReachOutNoteComponent } from '../components/reach-out-note.component';
import { SupportSubjectComponent } from '../components/support-subject.component';
import type { SupportTicket } from '../support.model';
import { ticketSubject } from '../support-subject';
import { statusChip, ticketFacts } from './ticket-texts';
import { TicketsService } from './tickets.service';

/** One ticket; right after it was raised, the way on leads back to help. */
@Component({
  selector: 'app-ticket-details-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    ButtonComponent,
    FooterBodyComponent,
    HeaderComponent,
    HelpLoadingComponent,
    HelpSupportReachOutNoteComponent,
    IonContent,
    IonFooter,
    IonHeader,
    IonToolbar,
    RectangleChipComponent,
    SecondaryHeaderComponent,
    SupportSubjectComponent,
  ],
  template: `
    <ion-header class="ion-no-border">
      @if (isNew) {
        <ion-toolbar />
      } @else {
        <app-header [config]="header" />
      }
    </ion-header>
    <ion-content>
      <app-secondary-header [config]="header" />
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
    </ion-content>
    @if (isNew) {
      <ion-footer class="ion-no-border">
        <app-footer-body>
          <app-button [field]="homeButton" (btnClick)="help.navigateToHelpSupport()" />
        </app-footer-body>
      </ion-footer>
    }
  `,
  styles: `
    app-accordion-group.card {
      padding-top: var(--app-space-1);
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
      overflow-wrap: anywhere;
    }
  `,
  styleUrl: '../support.css',
})
export default class TicketDetailsPageComponent {
  protected readonly help = inject(HelpSupportNavigationService);
  private readonly route = inject(ActivatedRoute).snapshot;
  protected readonly request = new LatestRequest();
  private readonly ticket = signal<SupportTicket | null>(null);

  protected readonly isNew = this.route.data['isNew'] === true;
  protected readonly header = { title: 'Ticket Details' };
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
    const id = this.route.paramMap.get('ticketId') ?? '';
    this.request.send(dataOf(inject(TicketsService).getTicketById(id)), {
      next: (ticket) => {
        this.ticket.set(ticket);
      },
    });
  }
}
