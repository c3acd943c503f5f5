import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ButtonComponent } from '../../ui/button/button.component';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { FilterSheetConfig } from './filter.model';
import { FiltersService } from './filters.service';

/** The common part of the sheets for primary filters. The button at the bottom sets the filter and closes the sheet. */
@Component({
  selector: 'app-filter-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FooterBodyComponent, FullScreenModalComponent, IonContent, IonFooter],
  template: `
    <app-full-screen-modal [heading]="heading()" (closed)="closed.emit()">
      <ion-content>
        <div class="body"><ng-content /></div>
      </ion-content>
      <ion-footer class="ion-no-border">
        <app-footer-body>
          <app-button [field]="button()" (btnClick)="keep(value())" />
        </app-footer-body>
      </ion-footer>
    </app-full-screen-modal>
  `,
  styles: `
    .body {
      padding: var(--app-space-2) var(--app-space-4) var(--app-space-6);
    }
  `,
})
export class FilterSheetComponent {
  readonly heading = input.required<string>();
  readonly buttonLabel = input.required<string>();
  readonly config = input.required<FilterSheetConfig>();
  /** The value that the button gives to the filter. The button is disabled while it is undefined. */
  readonly value = input.required<unknown>();
  readonly closed = output();

  private readonly filters = inject(FiltersService);
  private readonly modal = viewChild.required(FullScreenModalComponent);

  protected readonly button = computed(() =>
    getFooterButtonConfig({ label: this.buttonLabel(), disabled: this.value() === undefined }),
  );

  keep(value: unknown): void {
    this.filters.updatePrimaryFiltersState(this.config().filterItem.id, value);
    this.close();
  }

  close(): void {
    void this.modal().close();
  }
}
