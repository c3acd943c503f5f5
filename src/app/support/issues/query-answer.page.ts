import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { forkJoin } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { PageComponent } from '../../ui/page/page.component';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';
import { TextContentComponent } from '../../ui/structured-content/text-content.component';
import { ContactSupportCardComponent } from '../../ui/support-cards/contact-support-card.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { IssuesService } from '../issues.service';

/** Shows the server's answer to a question. */
@Component({
  selector: 'app-query-answer-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContactSupportCardComponent, HelpLoadingComponent, PageComponent, TextContentComponent],
  template: `
    <app-page heading="Answer to your query">
      <div class="body">
        @if (answer(); as answer) {
          <h2>{{ answer.title }}</h2>
          <app-text-content [content]="answer.content" />
          <app-contact-support-card [issueId]="issueId" />
        } @else {
          <app-help-loading [request]="request">
            <i style="height: 40px"></i>
            <i style="height: 150px"></i>
          </app-help-loading>
        }
      </div>
    </app-page>
  `,
  styleUrl: '../support.css',
})
export default class QueryAnswerPageComponent {
  protected readonly request = new LatestRequest();
  protected readonly issueId = inject(ActivatedRoute).snapshot.paramMap.get('issueId') ?? '';
  protected readonly answer = signal<{ title: string; content?: StructuredContentNode[] } | null>(
    null,
  );

  constructor() {
    const issues = inject(IssuesService);
    this.request.send(
      forkJoin([
        dataOf(issues.getIssueById(this.issueId)),
        dataOf(issues.getIssueQueryAnswer(this.issueId)),
      ]),
      {
        next: ([{ title }, { content }]) => {
          this.answer.set({ title, content });
        },
      },
    );
  }
}
