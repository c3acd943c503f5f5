import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { ErrorService } from '../../core/errors/error.service';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import type { StructuredContentNode } from '../../ui/structured-content/structured-content.model';
import { TextContentComponent } from '../../ui/structured-content/text-content.component';
import { VoucherService } from '../voucher.service';

/** Shows the terms of gift vouchers, which are loaded each time the sheet opens. */
@Component({
  selector: 'app-gift-voucher-tnc-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SheetComponent, TextContentComponent],
  template: `
    <app-sheet heading="Terms & Conditions" (closed)="didDismiss.emit()">
      @if (terms(); as terms) {
        <app-text-content [content]="terms" />
      } @else {
        <div class="skeleton">
          @for (height of lines; track $index) {
            <i [style.height.px]="height"></i>
          }
        </div>
      }
    </app-sheet>
  `,
})
export class GiftVoucherTncModalComponent {
  readonly didDismiss = output();

  protected readonly terms = signal<readonly StructuredContentNode[] | null>(null);
  protected readonly lines = [15, 15, 30, 15, 60, 15, 15, 15];

  constructor() {
    const global = inject(GlobalService);
    const errors = inject(ErrorService);
    new LatestRequest().send(dataOf(inject(VoucherService).getGiftVoucherTnc()), {
      next: ({ content = [] }) => {
        this.terms.set(content);
      },
      error: (failure: unknown) => {
        const text = failure instanceof Refusal ? failure.message : errors.getErrorMessage(failure);
        void global.presentToast(text, true);
        this.didDismiss.emit();
      },
    });
  }
}
