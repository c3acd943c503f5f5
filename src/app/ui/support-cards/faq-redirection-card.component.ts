import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { HelpSupportItemCardComponent } from './help-support-item-card.component';

@Component({
  selector: 'app-faq-redirection-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HelpSupportItemCardComponent],
  template: `
    <app-help-support-item-card
      heading="Frequently Asked Questions"
      description="Get help to understand all about Ovra's products"
      ctaText="Go to FAQs"
      [iconSrc]="icon"
      (linkClick)="help.navigateToFaqsList()"
    />
  `,
  styles: ':host { display: block; }',
})
export class FaqRedirectionCardComponent {
  protected readonly help = inject(HelpSupportNavigationService);
  protected readonly icon = CommonIconsUrls.HELP_CIRCLE;
}
