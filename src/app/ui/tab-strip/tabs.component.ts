import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  type TemplateRef,
} from '@angular/core';

import { ThemeColorCodes, UiSize } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';

export interface TabItem<Value = unknown> {
  label: string;
  value: Value;
  selected: boolean;
  /** Shown in place of the label. */
  template?: TemplateRef<{ selected: boolean }>;
}

export interface TabsConfig {
  size?: UiSize;
}

/** Switches between the parts of a screen, for example its lists. The screen keeps the selection. */
@Component({
  selector: 'app-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, UiFeedbackDirective],
  template: `
    @for (tab of tabsData(); track $index) {
      <button
        type="button"
        role="tab"
        appUiFeedback
        [feedbackColor]="feedbackColor"
        [class]="tabsConfig()?.size ?? ''"
        [attr.aria-selected]="tab.selected"
        (click)="onTabItemClick(tab)"
      >
        @if (tab.template; as template) {
          <ng-container
            [ngTemplateOutlet]="template"
            [ngTemplateOutletContext]="{ selected: tab.selected }"
          />
        } @else {
          {{ tab.label }}
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-2);
      overflow-x: auto;
      scrollbar-width: none;
    }
    button {
      flex: none;
      min-height: var(--app-touch);
      padding: 8px 8px 5px;
      border: 0;
      border-bottom: 3px solid transparent;
      background: none;
      font: 600 0.875rem/1.4 var(--app-font);
      white-space: nowrap;
      color: var(--app-ink-2);
    }
    .large {
      font-size: 1rem;
    }
    .small {
      padding: 4px 4px 1px;
      font-size: 0.75rem;
    }
    [aria-selected='true'] {
      border-color: currentColor;
      color: var(--ion-color-primary);
    }
  `,
  host: { role: 'tablist' },
})
export class TabsComponent<Value> {
  readonly tabsData = input<readonly TabItem<Value>[] | null>();
  readonly tabsConfig = input<TabsConfig | null>();
  readonly selectedTab = output<Value>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly feedbackColor = ThemeColorCodes.GREY;

  protected onTabItemClick({ selected, value }: TabItem<Value>): void {
    if (!selected) {
      // Tabs in a header stay visible while the member scrolls. The next part must start at its top.
      const page = this.host.closest('ion-header')?.parentElement;
      void page?.querySelector('ion-content')?.scrollToTop();
      this.selectedTab.emit(value);
    }
  }
}
