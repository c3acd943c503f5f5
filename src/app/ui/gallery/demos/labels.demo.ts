import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';

import { CommonIconsUrls } from '../../../core/constants/common-icons';
import { FontWeight, ThemeColor, UiSize } from '../../../core/constants/ui';
import { AccountBalanceTagComponent } from '../../balance-tag/account-balance-tag.component';
import { RectangleChipComponent } from '../../chip/rectangle-chip.component';
import { CreditsLabelComponent } from '../../credits-label/credits-label.component';
import { TabsComponent } from '../../tab-strip/tabs.component';
import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountBalanceTagComponent,
    CreditsLabelComponent,
    DemoFrameComponent,
    RectangleChipComponent,
    TabsComponent,
  ],
  template: `
    <app-demo-frame title="Labels">
      <div class="row">
        @for (color of colors; track color) {
          <app-rectangle-chip
            [chipConfig]="{ color, weight: bolder }"
            [chipData]="{ text: color, icon: { src: icon } }"
          />
        }
      </div>
      <div class="row">
        @for (size of sizes; track size) {
          <app-rectangle-chip
            [chipConfig]="{ color: colors[0], size }"
            [chipData]="{ text: size + ' <b>bold</b>' }"
          />
        }
      </div>
      <app-rectangle-chip
        [chipConfig]="{ color: colors[2], textAlignCenter: true }"
        [chipData]="{ text: 'Across the card' }"
      />
      <div class="row">
        @for (size of sizes; track size) {
          <app-credits-label [credits]="2450" [size]="size" />
          <app-credits-label [credits]="2950.5" [size]="size" [strikethrough]="true" />
        }
      </div>
      <div class="row">
        <app-account-balance-tag />
        <app-account-balance-tag [size]="small" />
      </div>
      @for (size of sizes; track size) {
        <app-tabs [tabsConfig]="{ size }" [tabsData]="tabs()" (selectedTab)="chosen.set($event)" />
      }
    </app-demo-frame>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-2);
    }
  `,
})
export default class LabelsDemo {
  protected readonly colors = Object.values(ThemeColor);
  protected readonly sizes = Object.values(UiSize);
  protected readonly small = UiSize.SMALL;
  protected readonly bolder = FontWeight.BOLDER;
  protected readonly icon = CommonIconsUrls.CALENDAR_ICON;

  protected readonly chosen = signal('Upcoming');
  protected readonly tabs = computed(() =>
    ['Upcoming', 'Others', 'Cancelled', 'Meeting rooms', 'Last year'].map((label) => ({
      label,
      value: label,
      selected: label === this.chosen(),
    })),
  );
}
