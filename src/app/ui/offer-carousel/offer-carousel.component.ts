import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';

import { CarouselComponent, type CarouselOptions } from '../carousel/carousel.component';
import { StructuredContentParserComponent } from '../structured-content/structured-content-parser.component';
import { StructuredContentTemplateDirective } from '../structured-content/structured-content-template.directive';
import type { StructuredContentNode } from '../structured-content/structured-content.model';

export interface OfferCarouselConfig {
  items?: { content: StructuredContentNode[] }[];
}

/** Offers on a green band, one after the other. */
@Component({
  selector: 'app-offer-carousel',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CarouselComponent,
    StructuredContentParserComponent,
    StructuredContentTemplateDirective,
  ],
  template: `
    @let items = config().items ?? [];
    <app-carousel [slides]="items" [options]="options" (slideChange)="current.set($event)">
      <ng-template let-item>
        <app-structured-content-parser [content]="item.content">
          <ng-template appStructuredContentTemplate type="TEXT" let-data>{{
            data.text
          }}</ng-template>
          <ng-template appStructuredContentTemplate type="BOLD" let-data
            ><strong>{{ data.text }}</strong></ng-template
          >
          <ng-template appStructuredContentTemplate type="HEADING" let-data
            ><h3>{{ data.text }}</h3></ng-template
          >
        </app-structured-content-parser>
      </ng-template>
    </app-carousel>
    @if (items.length > 1) {
      <div class="place" aria-hidden="true">
        <span>{{ current() + 1 }}/{{ items.length }}</span>
        <div>
          @for (item of items; track $index) {
            <i [class.on]="$index === current()"></i>
          }
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-end;
      gap: var(--app-space-2);
      padding: 12px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-success);
      font: var(--app-type-small);
      color: var(--app-ink-success);
    }
    app-carousel {
      flex: 1;
      min-width: 0;
    }
    strong {
      font-weight: 600;
    }
    h3 {
      margin: 0 0 4px;
      font: 500 0.875rem/1.3 var(--app-font);
    }
    .place {
      flex: none;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 4px;
    }
    span {
      padding: 2px 6px;
      border-radius: 8px;
      background: var(--app-card);
      font: var(--app-type-tag);
    }
    .place div {
      display: flex;
      gap: 3px;
    }
    i {
      width: 4px;
      height: 4px;
      border-radius: 50%;
      background: currentColor;
      opacity: 0.35;
    }
    i.on {
      opacity: 1;
    }
  `,
})
export class OfferCarouselComponent {
  readonly config = input.required<OfferCarouselConfig>();

  protected readonly current = signal(0);
  protected readonly options: CarouselOptions = {
    slidesPerView: 1,
    autoplay: { delay: 3000, disableOnInteraction: false },
  };
}
