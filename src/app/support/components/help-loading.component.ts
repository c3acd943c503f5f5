/*
 * Chooses what a help page shows while it has no content. The host page passes its request, and
 * the state computed from that request's failure decides between two views: a null state, or the
 * loading component with the projected bars. The contact card is added as soon as the request is
 * no longer loading.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { LatestRequest } from '../../core/api/latest-request';
import type { IssueNavigationParams } from '../../core/support/support-issue.model';
import { NullStateComponent } from '../../ui/null-state/null-state.component';
import { refusalState } from '../../ui/null-state/refusal-state';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { ContactSupportCardComponent } from '../../ui/support-cards/contact-support-card.component';

/** Shows grey bars while a help page loads. If there is nothing to show afterwards, the member can contact support. */
@Component({
  selector: 'app-help-loading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ContactSupportCardComponent, LoadingComponent, NullStateComponent],
  template: `
    @if (refusal(); as refusal) {
      <app-null-state [config]="refusal" />
    } @else {
      <app-loading [request]="request()" [problem]="problem()"><ng-content /></app-loading>
    }
    @if (!request().isLoading()) {
      <app-contact-support-card [about]="about()" />
    }
  `,
  styles: ':host { display: contents; }',
})
export class HelpLoadingComponent {
  readonly request = input.required<LatestRequest>();
  readonly about = input<IssueNavigationParams>();
  /**
   * Reaches the loading component alone, so this text has no effect while a refusal is shown.
   */
  readonly problem = input<string>();

  /**
   * Recomputed when the failure changes. A falsy result brings the loading component back.
   */
  protected readonly refusal = computed(() => refusalState(this.request().failure()));
}
