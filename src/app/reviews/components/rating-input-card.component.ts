import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { getWorkspaceDisplayName } from '../../catalogue/workspaces-parser';
import { formatDate } from '../../core/time/date-format';
import { workspaceTime } from '../../core/time/workspace-time';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import { RatingInputComponent } from '../../ui/star-rating/rating-input.component';
import { type ReviewedReservation, VISIT_DATE } from '../reviewed-reservation';

/** Asks for a rating of a past visit. The parent component keeps the rating and opens the review form. */
@Component({
  selector: 'app-workspace-reservation-rating-input-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ImagePreloaderDirective, RatingInputComponent],
  template: `
    <div>
      @if (reservation().workspace.spaceImage?.url; as url) {
        <img [appImagePreloader]="url" alt="" />
      }
      <p>
        <strong>Hey{{ userName() && ' ' + userName() }},</strong>
        How was you day at {{ workspaceName() }}
        <small>{{ date() }}</small>
      </p>
    </div>
    <app-rating-input
      [config]="{ size: 'small' }"
      [value]="ratingValue()"
      (valueChange)="ratingValueChange.emit($event)"
    />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-space-4);
    }
    div {
      display: flex;
      align-items: center;
      gap: var(--app-space-3);
    }
    img {
      flex: none;
      width: 96px;
      height: 72px;
      border-radius: var(--app-corner-read);
      object-fit: cover;
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      overflow-wrap: anywhere;
    }
    strong,
    small {
      display: block;
    }
    strong {
      font: var(--app-type-name);
    }
    small {
      margin-top: var(--app-space-1);
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class WorkspaceReservationRatingInputCardComponent {
  readonly reservation = input.required<ReviewedReservation>();
  readonly userName = input('');
  readonly ratingValue = input(0);
  readonly ratingValueChange = output<number>();

  protected readonly workspaceName = computed(() =>
    getWorkspaceDisplayName(this.reservation().workspace),
  );
  protected readonly date = computed(() =>
    formatDate(workspaceTime(this.reservation().reservationDate), VISIT_DATE),
  );
}
