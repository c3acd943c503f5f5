import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  input,
  linkedSignal,
  TemplateRef,
} from '@angular/core';

import type { NearbySpaceSuggestions } from '../../catalogue/workspace-replies.model';
import type { Workspace } from '../../catalogue/workspace.model';
import { UiSize } from '../../core/constants/ui';
import { type TabItem, TabsComponent } from '../../ui/tab-strip/tabs.component';
import { WorkspaceRowComponent } from './workspace-row.component';

/**
 * Shows tabs with a row of workspaces in each, in the server's order. The parent component defines the card:
 *
 *     <app-suggestion-tabs [groups]="suggestedSpaces">
 *       <ng-template let-workspace>…</ng-template>
 *     </app-suggestion-tabs>
 */
@Component({
  selector: 'app-suggestion-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, TabsComponent, WorkspaceRowComponent],
  template: `
    <app-tabs
      [tabsData]="tabsData()"
      [tabsConfig]="tabsConfig"
      (selectedTab)="selectedTab.set($event)"
    />
    @for (tab of tabsData(); track tab.value) {
      <app-workspace-row [hidden]="!tab.selected">
        @for (workspace of groups()[tab.value]?.spaces; track workspace._id) {
          <ng-container
            [ngTemplateOutlet]="card()"
            [ngTemplateOutletContext]="{ $implicit: workspace }"
          />
        }
      </app-workspace-row>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class SuggestionTabsComponent {
  readonly groups = input.required<NonNullable<NearbySpaceSuggestions['suggestedSpaces']>>();

  protected readonly card =
    contentChild.required<TemplateRef<{ $implicit: Workspace }>>(TemplateRef);
  protected readonly tabsConfig = { size: UiSize.SMALL };
  protected readonly selectedTab = linkedSignal(() => Object.keys(this.groups())[0]);
  protected readonly tabsData = computed<TabItem<string>[]>(() =>
    Object.entries(this.groups()).map(([value, { label }]) => ({
      label,
      value,
      selected: value === this.selectedTab(),
    })),
  );
}
