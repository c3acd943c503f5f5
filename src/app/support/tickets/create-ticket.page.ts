import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { catchError, forkJoin, map, type Observable, switchMap, throwError } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, isRefusal } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { whenShown } from '../../core/api/when-shown';
import { DraftsService } from '../../core/session/drafts.service';
import { GlobalService } from '../../core/common/global.service';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import {
  GenericIssueId,
  type IssueCategoryId,
  type IssueNavigationParams,
} from '../../core/support/support-issue.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { IconComponent } from '../../ui/icon/icon.component';
import { PageComponent } from '../../ui/page/page.component';
import { InputTextareaComponent } from '../../ui/text-area/input-textarea.component';
import { HelpSupportReachOutNoteComponent } from '../components/reach-out-note.component';
import { SupportSubjectComponent } from '../components/support-subject.component';
import { IssuesService } from '../issues.service';
import type { SupportIssue } from '../support.model';
import type { SupportSubject } from '../support-subject';
import { TicketsService } from './tickets.service';

/** All tickets share one draft, so that the text stays when the member goes back to choose another issue. */
const DRAFT = 'ticket';

/** Raises a ticket: a question in the member's own words, for a person to answer. */
@Component({
  selector: 'app-create-ticket-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    HelpSupportReachOutNoteComponent,
    IconComponent,
    InputTextareaComponent,
    LoadingComponent,
    PageComponent,
    SupportSubjectComponent,
  ],
  template: `
    <app-page heading="Create a ticket for your query">
      <div class="body">
        @if (view(); as view) {
          <h2>{{ view.title }}</h2>
          @if (view.subject; as subject) {
            <div class="card"><app-support-subject [subject]="subject" /></div>
          }
        } @else {
          <app-loading [request]="request">
            <i style="width: 60%; height: 16px"></i>
            <i style="height: 150px"></i>
          </app-loading>
        }
        <h3>
          <app-icon [src]="icon" aria-hidden="true" />
          Please describe the issue in detail
        </h3>
        <app-input-textarea
          [config]="textarea"
          [value]="description()"
          (valueChange)="write($event)"
        />
        <app-help-support-reach-out-note />
      </div>
      <app-button footer [field]="createButton()" [ignoresEarlyTaps]="true" [action]="create" />
    </app-page>
  `,
  styles: `
    h3 {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      margin: var(--app-space-4) 0 0;
      font: var(--app-type-name);
    }
    h3 app-icon {
      flex: none;
      font-size: 20px;
    }
  `,
  styleUrl: '../support.css',
})
export default class CreateTicketPageComponent {
  private readonly issues = inject(IssuesService);
  private readonly tickets = inject(TicketsService);
  private readonly drafts = inject(DraftsService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly route = inject(ActivatedRoute);
  private readonly issueId = this.route.snapshot.paramMap.get('issueId') ?? '';
  /** Changes with the address, because a link to another booking does not create a new page. */
  private readonly about = toSignal(this.route.queryParams.pipe(map(aboutOf)));
  protected readonly request = new LatestRequest();

  protected readonly icon = CommonIconsUrls.MARK_CHAT_READ;
  protected readonly textarea = {
    name: 'description',
    placeholder: 'This will help us resolve the query faster',
    rows: 5,
  };
  protected readonly view = signal<{ title: string; subject: SupportSubject | null } | null>(null);
  protected readonly description = signal('');
  protected readonly createButton = computed(() =>
    getFooterButtonConfig({ label: 'Create a ticket', disabled: !this.description() }),
  );

  constructor() {
    whenShown(this.about, ({ data }) => {
      this.view.set(null);
      this.request.send(forkJoin([this.readIssue(), this.issues.getAttachment(data, true)]), {
        next: ([{ title }, subject]) => {
          this.view.set({ title, subject });
        },
      });
    });
  }

  /** Reads the draft at every visit, because the member may have changed or sent it on another page like this. */
  ionViewWillEnter(): void {
    this.description.set(this.drafts.read(DRAFT));
  }

  protected write(text: string): void {
    this.description.set(text);
    this.drafts.write(DRAFT, text);
  }

  protected readonly create = (): Promise<void> => {
    // The address may contain "generic" in place of an id, so take the id from the server's record.
    const ticket = this.readIssue().pipe(
      switchMap(({ _id }) =>
        this.tickets.createTicket(_id, this.description(), this.about() ?? {}),
      ),
    );
    return this.saver.save(ticket, {
      saved: ({ data }) => {
        this.drafts.write(DRAFT, '');
        void this.global.presentToast('Ticket created successfully');
        this.help.navigateToTicketCreationSuccess(data?.externalTicketId);
      },
      signedOut: 'Your ticket was not created. Sign in again to create it.',
    });
  };

  /** Reads the issue. If the server has none, reads the generic one, so that the member can still create a ticket. */
  private readIssue(id = this.issueId): Observable<SupportIssue> {
    return dataOf(this.issues.getIssueById(id)).pipe(
      catchError((failure: unknown) =>
        isRefusal(failure) && id !== GenericIssueId
          ? this.readIssue(GenericIssueId)
          : throwError(() => failure),
      ),
    );
  }
}

/** Reads from the address what the ticket is about. `data` should be JSON, but a link may contain anything. */
function aboutOf(query: Record<string, unknown>): Partial<IssueNavigationParams> {
  let data: unknown = query['data'];
  if (typeof data === 'string') {
    try {
      data = JSON.parse(data);
    } catch {
      data = undefined;
    }
  }
  return {
    categoryId: query['categoryId'] as IssueCategoryId | undefined,
    subcategoryId: query['subcategoryId'] as string | undefined,
    data: data && typeof data === 'object' ? data : {},
  };
}
