import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { combineLatest, forkJoin, map } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { whenShown } from '../../core/api/when-shown';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import type {
  IssueCategoryId,
  IssueNavigationParams,
} from '../../core/support/support-issue.model';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { PageComponent } from '../../ui/page/page.component';
import { RadioCircleComponent } from '../../ui/radio/radio-circle.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { SupportSubjectComponent } from '../components/support-subject.component';
import { IssuesService } from '../issues.service';
import type { SupportIssue } from '../support.model';
import type { SupportSubject } from '../support-subject';

/** Lets the member choose a question. If they have chosen a booking or payment before, it is shown above. */
@Component({
  selector: 'app-issue-selection-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    HelpLoadingComponent,
    PageComponent,
    RadioCircleComponent,
    SupportSubjectComponent,
  ],
  template: `
    <app-page heading="Select your issue">
      <div class="body">
        @if (subject(); as subject) {
          <div class="card"><app-support-subject [subject]="subject" /></div>
        }
        @if (issues().length) {
          <div class="raised" role="radiogroup" aria-label="Issues">
            @for (issue of issues(); track issue._id) {
              <button
                type="button"
                role="radio"
                [attr.aria-checked]="issue === selected()"
                (click)="selected.set(issue)"
              >
                <app-radio-circle [active]="issue === selected()" />
                {{ issue.title }}
              </button>
            }
          </div>
        } @else {
          <app-help-loading [request]="request" [about]="payload()">
            <i></i>
            <i style="height: 32px"></i>
            <i style="height: 32px"></i>
            <i style="height: 32px"></i>
          </app-help-loading>
        }
      </div>
      @if (issues().length || request.isLoading()) {
        <app-button footer [field]="continueButton()" (btnClick)="goOn()" />
      }
    </app-page>
  `,
  styles: `
    [role='radiogroup'] {
      padding: 0 var(--app-space-4);
    }
    [role='radio'] {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
      width: 100%;
      min-height: 56px;
      padding: var(--app-space-2) 0;
      border: 0;
      background: none;
      font: var(--app-type-body);
      text-align: start;
      color: var(--app-ink);
    }
    [role='radio'] + [role='radio'] {
      border-top: 1px solid var(--app-line);
    }
  `,
  styleUrl: '../support.css',
})
export default class IssueSelectionPageComponent {
  private readonly service = inject(IssuesService);
  private readonly help = inject(HelpSupportNavigationService);
  private readonly route = inject(ActivatedRoute);
  protected readonly request = new LatestRequest();

  /** Changes with the address, because a link to another booking does not create a new page. */
  protected readonly payload = toSignal(
    combineLatest([this.route.paramMap, this.route.queryParams]).pipe(
      map(([path, data]): IssueNavigationParams => ({
        categoryId: path.get('categoryId') as IssueCategoryId,
        subcategoryId: path.get('subcategoryId') ?? '',
        data: data,
      })),
    ),
  );
  protected readonly subject = signal<SupportSubject | null>(null);
  protected readonly issues = signal<readonly SupportIssue[]>([]);
  protected readonly selected = signal<SupportIssue | null>(null);
  protected readonly continueButton = computed(() =>
    getFooterButtonConfig({ label: 'Continue', disabled: !this.selected() }),
  );

  constructor() {
    whenShown(this.payload, (payload) => {
      this.subject.set(null);
      this.issues.set([]);
      this.selected.set(null);
      this.request.send(
        forkJoin([
          dataOf(this.service.getIssues(payload)),
          this.service.getAttachment(payload.data),
        ]),
        {
          next: ([{ issues = [] }, subject]) => {
            this.issues.set(issues);
            this.subject.set(subject);
          },
        },
      );
    });
  }

  protected goOn(): void {
    const issue = this.selected();
    if (issue?.hasQnA) {
      this.help.navigateToIssueQueryAnswer(issue._id);
    } else if (issue) {
      this.help.navigateToCreateTicket(issue._id, this.payload());
    }
  }
}
