import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, switchMap } from 'rxjs';

import { areSame } from '../../core/common/records';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import type { Filter, FilterSheetConfig } from './filter.model';
import { filterLabel } from './filter-label';
import { FiltersService } from './filters.service';

/** A button that shows a primary filter with its current value. */
@Component({
  selector: 'app-filter-item-toggle-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, UiFeedbackDirective],
  template: `
    <button
      type="button"
      appUiFeedback
      [feedbackColor]="feedbackColor"
      (click)="clickEvent.emit(config().filterItem)"
    >
      <span class="texts">
        <span [class.title]="label()">{{ config().filterItem.title }}</span>
        @if (label()) {
          <strong>{{ label() }}</strong>
        }
      </span>
      <app-icon [src]="chevron" aria-hidden="true" />
    </button>
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
    button {
      display: flex;
      align-items: center;
      gap: 2px;
      width: 100%;
      height: 100%;
      min-height: 50px;
      padding: 6px var(--app-space-1) 6px var(--app-space-2);
      border: 1px solid var(--app-line);
      border-radius: var(--app-corner-press);
      background: var(--app-card);
      font: var(--app-type-label);
      text-align: start;
      color: var(--app-ink);
    }
    .texts {
      flex: 1;
      min-width: 0;
    }
    .texts > * {
      display: block;
      overflow: hidden;
    }
    .title {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    strong {
      font-size: 0.8125rem;
      text-wrap: pretty;
      font-weight: 600;
    }
    app-icon {
      flex: none;
      font-size: 1rem;
      color: var(--app-ink-2);
    }
  `,
})
export class FilterItemToggleButtonComponent {
  readonly config = input.required<FilterSheetConfig>();
  readonly clickEvent = output<Filter>();

  private readonly filters = inject(FiltersService);

  protected readonly chevron = CommonIconsUrls.CHEVRON_DOWN_DARK;
  protected readonly feedbackColor = ThemeColorCodes.PRIMARY;
  protected readonly label = toSignal(
    toObservable(this.config).pipe(
      distinctUntilChanged<FilterSheetConfig>(areSame),
      switchMap(({ filterItem }) => filterLabel(filterItem, this.filters)),
    ),
    { initialValue: '' },
  );
}
