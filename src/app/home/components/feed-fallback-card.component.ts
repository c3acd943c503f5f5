import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';

import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import type { FeedItem } from '../feed.model';

/** Stands in for what this version of the app does not know, and lets us hear of it. */
@Component({
  selector: 'app-feed-fallback-card-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class FeedFallbackCardComponent implements OnInit {
  readonly config = input.required<FeedItem>();

  private readonly errorTracking = inject(ErrorTrackingService);

  ngOnInit(): void {
    this.errorTracking.debugError('Found unknown feed component type', { feedItem: this.config() });
  }
}
