import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { LatestRequest } from '../../core/api/latest-request';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { ContactSupportCardComponent } from '../../ui/support-cards/contact-support-card.component';

/** Stands in place of help while it loads; whoever gets none is led to a person. */
@Component({
  selector: 'app-help-loading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContactSupportCardComponent, LoadingComponent],
  template: `
    <app-loading [request]="request()"><ng-content /></app-loading>
    @if (!request().isLoading()) {
      <app-contact-support-card />
    }
  `,
  styles: ':host { display: contents; }',
})
export class HelpLoadingComponent {
  readonly request = input.required<LatestRequest>();
}
