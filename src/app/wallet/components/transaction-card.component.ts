import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { IconComponent } from '../../ui/icon/icon.component';
import type { TransactionDisplay } from '../transaction-display';

@Component({
  selector: 'app-transaction-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let entry = transaction();
    <button type="button" class="raised" (click)="opened.emit()">
      <small class="balance">Bal: {{ entry.balance }} Credits</small>
      <span class="body">
        <app-icon [src]="entry.category.icon" aria-hidden="true" />
        <span class="what">
          <strong>{{ entry.category.name }}</strong>
          <span>{{ entry.date }}</span>
          @for (line of entry.place; track line) {
            <span>{{ line }}</span>
          }
          @for (fact of entry.facts; track fact.label) {
            <span>{{ fact.label }}: {{ fact.value }}</span>
          }
        </span>
        <span class="amounts" [class.credit]="entry.isCredit">
          @for (movement of entry.movements; track movement) {
            <strong>{{ movement }}</strong>
          }
        </span>
      </span>
      @if (entry.ids.length) {
        <span class="ids">
          @for (id of entry.ids; track id.label) {
            <small>{{ id.label }}: {{ id.value }}</small>
          }
        </span>
      }
    </button>
  `,
  styles: `
    button {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      width: 100%;
      padding: var(--app-space-4);
      font: var(--app-type-body);
      text-align: start;
      color: var(--app-ink-2);
    }
    small {
      font: var(--app-type-small);
    }
    .balance {
      align-self: end;
      color: var(--app-ink-3);
    }
    .body {
      display: flex;
      flex-wrap: wrap;
      gap: var(--app-space-3);
    }
    app-icon {
      flex: none;
      font-size: 24px;
      color: var(--ion-color-primary);
    }
    .what {
      display: flex;
      flex: 1 1 6rem;
      flex-direction: column;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    .what strong {
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    .amounts {
      display: flex;
      flex: none;
      flex-direction: column;
      align-items: end;
      margin-inline-start: auto;
      font-variant-numeric: tabular-nums;
      color: var(--app-ink-warning);
    }
    .amounts strong {
      font-weight: 600;
    }
    .credit {
      color: var(--app-ink-success);
    }
    .ids {
      display: flex;
      flex-direction: column;
      padding-top: var(--app-space-2);
      border-top: 1px solid var(--app-line);
      color: var(--app-ink-3);
    }
  `,
})
export class TransactionCardComponent {
  readonly transaction = input.required<TransactionDisplay>();
  readonly opened = output();
}
