import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { forkJoin } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';
import { TextContentComponent } from '../../ui/structured-content/text-content.component';
import { ContactSupportCardComponent } from '../../ui/support-cards/contact-support-card.component';
import { HelpLoadingComponent } from '../components/help-loading.component';
import { IssuesService } from '../issues.service';

/** The answer that the server holds for a question. */
@Component({
  selector: 'app-query-answer-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ContactSupportCardComponent,
    HeaderComponent,
    HelpLoadingComponent,
    IonContent,
    IonHeader,
    SecondaryHeaderComponent,
    TextContentComponent,
  ],
  template: `
    <ion-header class="ion-no-border"><app-header [config]="header" /></ion-header>
    <ion-content>
      <app-secondary-header [config]="header" />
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
    </ion-content>
  `,
  styleUrl: '../support.css',
})
export default class QueryAnswerPageComponent {
  protected readonly request = new LatestRequest();
  protected readonly issueId = inject(ActivatedRoute).snapshot.paramMap.get('issueId') ?? '';
  protected readonly header = { title: 'Answer to your query' };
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
