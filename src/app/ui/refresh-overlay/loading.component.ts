import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { LatestRequest } from '../../core/api/latest-request';
import { RefreshOverlayComponent } from './refresh-overlay.component';

/** Shows a skeleton while a request is running, and "Retry" when it fails. Each `<i>` inside is a grey shape. */
@Component({
  selector: 'app-loading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RefreshOverlayComponent],
  template: `
    @if (request().isLoading()) {
      <div class="skeleton"><ng-content /></div>
    } @else if (request().failure(); as failure) {
      <app-refresh-overlay
        [statusCode]="failure.status"
        [reason]="failure.reason"
        [problem]="problem()"
        [isFullPage]="true"
        (retry)="request().retry()"
      />
    }
  `,
  styles: ':host { display: contents; }',
})
export class LoadingComponent {
  readonly request = input.required<LatestRequest>();
  readonly problem = input<string>();
}
