import { ChangeDetectionStrategy, Component, computed, input, linkedSignal } from '@angular/core';

import type { WorkspaceOffer } from '../../catalogue/workspace.model';
import type { WorkspaceOffers } from '../../catalogue/workspace-replies.model';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import { StructuredContentParserComponent } from '../../ui/structured-content/structured-content-parser.component';
import { StructuredContentTemplateDirective } from '../../ui/structured-content/structured-content-template.directive';

/** Shows the first offer, and a note if there are more. */
@Component({
  selector: 'app-workspace-card-offers-strip',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, StructuredContentParserComponent, StructuredContentTemplateDirective],
  template: `
    @if (offers(); as offers) {
      <div class="strip" [class.large]="size() === large">
        <app-icon [src]="icon" aria-hidden="true" />
        <app-structured-content-parser class="text" [content]="offers[0]?.content">
          <ng-template appStructuredContentTemplate type="TEXT" let-data>{{
            data.text
          }}</ng-template>
          <ng-template appStructuredContentTemplate type="BOLD" let-data>{{
            data.text
          }}</ng-template>
        </app-structured-content-parser>
        @if (offers.length > 1) {
          <span class="more">+ More Offers!</span>
        }
      </div>
    }
  `,
  styles: `
    .strip {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      padding: var(--app-space-2) 12px;
      background: var(--app-wash-success);
      font: 600 0.625rem/1.35 var(--app-font);
      color: var(--app-ink-success);
    }
    .text {
      flex: 1;
      min-width: 0;
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    .large {
      font-size: 0.75rem;
    }
    .large .text {
      display: block;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    app-icon {
      flex: none;
      font-size: 1rem;
    }
    .more {
      flex: none;
      padding-left: var(--app-space-2);
      border-left: 1px solid currentColor;
    }
  `,
})
export class WorkspaceCardOffersStripComponent {
  readonly config = input<WorkspaceOffers | null>();
  readonly size = input<UiSize>();

  protected readonly icon = CommonIconsUrls.OFFER_ICON;
  protected readonly large = UiSize.LARGE;
  private readonly given = computed(() => this.config()?.offers ?? []);
  /** If a new `config` has no offers, the earlier offers stay on the screen. */
  protected readonly offers = linkedSignal<
    readonly WorkspaceOffer[],
    readonly WorkspaceOffer[] | null
  >({
    source: this.given,
    computation: (offers, previous) => (offers.length ? offers : (previous?.value ?? null)),
  });
}
