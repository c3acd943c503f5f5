import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { ButtonComponent } from '../../ui/button/button.component';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { FooterBodyComponent } from '../../ui/footer/footer-body.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { FullScreenModalComponent } from '../../ui/sheet/full-screen-modal.component';
import type { Filter, FilterValueChange } from './filter.model';
import { withChange } from './filter-selection';
import { FiltersService } from './filters.service';
import { SelectedFilterContainerComponent } from './selected-filter-container.component';

export interface FilterModalConfig {
  filters: Filter[];
  /** The id of the filter with which the page opens. If undefined, it opens with the first in `filters`. */
  activeFilterId?: string;
}

/** The page of filters. Until the filters have loaded, it shows the component's content instead. */
@Component({
  selector: 'app-workspace-filter-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    FooterBodyComponent,
    FullScreenModalComponent,
    IconComponent,
    SelectedFilterContainerComponent,
    UiFeedbackDirective,
  ],
  templateUrl: './workspace-filter.modal.html',
  styleUrl: './workspace-filter.modal.css',
})
export class WorkspaceFilterModalComponent {
  readonly config = input.required<FilterModalConfig>();
  readonly modalDismissEvent = output();

  private readonly service = inject(FiltersService);

  /** The choices on this page, with the values of all other filters. Later replies of the server do not change them. */
  private readonly edited = linkedSignal({
    source: this.config,
    computation: () => untracked(this.service.selection),
  });
  protected readonly activeId = linkedSignal(
    () => this.config().activeFilterId ?? this.config().filters[0]?.id,
  );
  protected readonly activeFilter = computed(() => {
    const filter = this.config().filters.find(({ id }) => id === this.activeId());
    return filter && { ...filter, selected: this.edited()[filter.id] };
  });

  protected readonly icons = CommonIconsUrls;
  protected readonly feedbackColor = ThemeColorCodes.PRIMARY;
  protected readonly applyButton = getFooterButtonConfig({ label: 'Apply filters' });

  protected change(change: FilterValueChange): void {
    this.edited.update((selection) => withChange(selection, change));
  }

  protected apply(modal: FullScreenModalComponent): void {
    void modal.close();
    this.service.apply(this.edited());
  }

  /** Resets the filters on this page to their default values, and removes the values of all other filters. */
  protected reset(modal: FullScreenModalComponent): void {
    this.edited.set(
      Object.fromEntries(this.config().filters.map(({ id, defaultValue }) => [id, defaultValue])),
    );
    this.apply(modal);
  }
}
