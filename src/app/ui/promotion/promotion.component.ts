import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { drawnChildrenOf, PromotionElementComponent } from './promotion-element.component';
import { type PromotionElement, PromotionElementType } from './promotion.model';

/** Banners from the server, for example those of one slot on a screen. */
@Component({
  selector: 'app-promotion',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PromotionElementComponent],
  template: `
    @for (box of boxes(); track $index) {
      <div class="box" [style]="box.style">
        @for (child of box.children; track $index) {
          <app-promotion-element [config]="child" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :host(:empty) {
      display: none;
    }
    .box {
      overflow: hidden;
      border-radius: 4px;
    }
  `,
})
export class PromotionComponent {
  readonly config = input<readonly PromotionElement[] | null>();

  /** Elements of the top level are always drawn as containers, whatever their type is. */
  protected readonly boxes = computed(() =>
    (this.config() ?? []).map((element) => ({
      style: element.elementData?.style,
      children: drawnChildrenOf({ ...element, type: PromotionElementType.CONTAINER }),
    })),
  );
}
