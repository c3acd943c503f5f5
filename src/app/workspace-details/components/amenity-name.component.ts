import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { Amenity } from '../../catalogue/workspace.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows an amenity with its icons. A missing amenity is grey and struck through. */
@Component({
  selector: 'app-amenity-name',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let shown = amenity();
    @if (shown.icon?.url; as icon) {
      <app-icon class="own" [src]="icon" aria-hidden="true" />
    }
    <span>{{ shown.name }}</span>
    @if (shown.isPaid) {
      <app-icon [src]="icons.PAID_ICON" aria-label="Paid" />
    }
    @if (shown.isExclusive) {
      <app-icon [src]="icons.PREMIER" aria-label="Premier" />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
      font: var(--app-type-body);
    }
    app-icon {
      flex: none;
      font-size: 0.875rem;
    }
    .own {
      margin-right: var(--app-space-1);
      font-size: 1rem;
    }
    :host(.missing) {
      color: var(--app-ink-3);
    }
    :host(.missing) .own {
      filter: grayscale(1);
    }
    :host(.missing) span {
      text-decoration: line-through;
    }
  `,
  host: { '[class.missing]': 'isMissing()' },
})
export class AmenityNameComponent {
  readonly amenity = input.required<Amenity>();
  readonly isMissing = input(false);

  protected readonly icons = CommonIconsUrls;
}
