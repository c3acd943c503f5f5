import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../../ui/icon/icon.component';
import { SafeHtmlPipe } from '../../ui/markup/safe-html.pipe';
import type { BillingInvoiceLine } from '../payment-parser';

/** A line of a bill. If there is an explanation, an info icon shows and hides it. */
@Component({
  selector: 'app-invoice-line',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, SafeHtmlPipe],
  template: `
    @let entry = line();
    @if (entry.title) {
      <small>{{ entry.title }}</small>
    }
    <div class="row">
      <span>{{ entry.label }}</span>
      @if (entry.info.show) {
        <button
          type="button"
          [attr.aria-label]="'About ' + entry.label"
          [attr.aria-expanded]="isOpen()"
          (click)="isOpen.set(!isOpen())"
        >
          <app-icon [src]="infoIcon" aria-hidden="true" />
        </button>
      }
      <span class="amount" [style]="entry.amountStyleConfig">{{ amount() }}</span>
    </div>
    @if (isOpen()) {
      <p [innerHTML]="entry.info.description | safeHtml"></p>
    }
  `,
  styles: `
    :host {
      display: block;
      font: var(--app-type-body);
    }
    :host(.total) {
      font-weight: 600;
    }
    .row {
      display: flex;
      align-items: center;
    }
    .amount {
      margin-left: auto;
      white-space: nowrap;
    }
    button {
      display: grid;
      place-items: center;
      width: var(--app-touch);
      height: var(--app-touch);
      margin: -12px 0 -12px -8px;
      border: 0;
      background: none;
      font-size: 1rem;
      color: var(--app-ink-3);
    }
    small,
    p {
      margin: 0;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
  `,
})
export class InvoiceLineComponent {
  readonly line = input.required<BillingInvoiceLine>();

  private readonly global = inject(GlobalService);
  protected readonly infoIcon = CommonIconsUrls.INFO_OUTLINED;
  protected readonly isOpen = signal(false);
  /** For example "- ₹100.00" for a discount. */
  protected readonly amount = computed(() => {
    const { amount } = this.line();
    return `${amount < 0 ? '- ' : ''}${this.global.getCurrency(Math.abs(amount), '1.2-2')}`;
  });
}
