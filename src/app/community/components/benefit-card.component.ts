import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { CardLinkDirective } from '../../ui/feedback/card-link.directive';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import type { CommunityBenefit } from '../community-benefit.model';

const LONGEST = 100;

@Component({
  selector: 'app-benefit-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardLinkDirective, ImagePreloaderDirective],
  template: `
    @let partner = benefit();
    <article class="raised" appCardLink (opened)="opened.emit()">
      <img [appImagePreloader]="partner.image?.url" alt="" />
      <div>
        <h3>{{ partner.companyName }}</h3>
        <p>{{ description() }}</p>
        <small>{{ partner.sector }}</small>
        <strong>View Offer</strong>
      </div>
    </article>
  `,
  styles: `
    article {
      display: flex;
      gap: var(--app-space-3);
      padding: var(--app-space-4);
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    img {
      flex: none;
      width: 116px;
      height: 116px;
      border-radius: var(--app-corner-read);
      object-fit: cover;
      background: var(--app-placeholder);
    }
    div {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: var(--app-space-1);
      min-width: 0;
    }
    h3 {
      margin: 0;
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    p {
      margin: 0;
      overflow-wrap: anywhere;
    }
    small {
      font: var(--app-type-small);
      color: var(--app-ink-3);
    }
    strong {
      align-self: end;
      margin-top: auto;
      font: 600 0.75rem/1.5 var(--app-font);
      text-transform: uppercase;
      color: var(--ion-color-primary);
    }
  `,
})
export class BenefitCardComponent {
  readonly benefit = input.required<CommunityBenefit>();
  readonly opened = output();

  protected readonly description = computed(() => {
    const description = this.benefit().description ?? '';
    // Do not cut an emoji in half: it would appear as a question mark.
    const start = description.slice(0, LONGEST).replace(/[\uD800-\uDBFF]$/, '');
    return description.length > LONGEST ? `${start}...` : description;
  });
}
