import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows the name and picture of a person: a member of a desk booking, or the member who booked a room. */
@Component({
  selector: 'app-booked-by',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (person().image?.src; as picture) {
      <img [src]="picture" alt="" />
    } @else {
      <app-icon [src]="personIcon" aria-hidden="true" />
    }
    <b>{{ person().name }}</b>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    app-icon {
      flex: none;
      font-size: 1rem;
    }
    img {
      width: 20px;
      height: 20px;
      border-radius: 50%;
      object-fit: cover;
    }
    b {
      min-width: 0;
      font-weight: 500;
      overflow-wrap: anywhere;
      color: var(--app-ink);
    }
  `,
})
export class BookedByComponent {
  readonly person = input.required<{ name?: string; image?: { src?: string } }>();

  protected readonly personIcon = CommonIconsUrls.PERSON_GREY;
}
