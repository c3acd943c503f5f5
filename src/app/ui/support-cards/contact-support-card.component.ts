import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { GenericIssueId, type IssueNavigationParams } from '../../core/support/support-issue.model';
import { HelpSupportItemCardComponent } from './help-support-item-card.component';

/** Leads to a new ticket, for members who have not found an answer. */
@Component({
  selector: 'app-contact-support-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HelpSupportItemCardComponent],
  template: `
    <app-help-support-item-card
      heading="Still have an unanswered query?"
      description="Raise a ticket and we will get back to you"
      ctaText="Contact Support"
      [iconSrc]="icon"
      (linkClick)="createTicket()"
    />
  `,
  styles: ':host { display: block; }',
})
export class ContactSupportCardComponent {
  readonly issueId = input<string>(GenericIssueId);
  readonly about = input<IssueNavigationParams>();

  private readonly help = inject(HelpSupportNavigationService);
  protected readonly icon = CommonIconsUrls.SUPPORT_AGENT;

  protected createTicket(): void {
    this.help.navigateToCreateTicket(this.issueId(), this.about());
  }
}
