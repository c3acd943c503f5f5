import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CommonIconsUrls } from '../../../core/constants/common-icons';
import { ButtonExpand, ButtonFill, IconSlot, ThemeColor, UiSize } from '../../../core/constants/ui';
import type { ButtonConfig } from '../../button/button-config.model';
import { ButtonRowComponent } from '../../button/button-row.component';
import { ButtonComponent } from '../../button/button.component';
import { DemoFrameComponent } from '../demo-frame.component';

const fills = [ButtonFill.SOLID, ButtonFill.OUTLINE, ButtonFill.CLEAR];
const { CALENDAR_ICON } = CommonIconsUrls;

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, ButtonRowComponent, DemoFrameComponent],
  template: `
    <app-demo-frame title="Buttons">
      @for (row of rows; track row) {
        <app-button-row>
          @for (field of row; track field) {
            <app-button [field]="field" />
          }
        </app-button-row>
      }
      <app-button [field]="{ label: 'Works for two seconds', expand: block }" [action]="work" />
    </app-demo-frame>
  `,
})
export default class ButtonsDemo {
  protected readonly block = ButtonExpand.BLOCK;
  protected readonly rows: ButtonConfig[][] = [
    fills.map((fill) => ({ fill, label: fill })),
    fills.map((fill) => ({ fill, label: fill, disabled: true })),
    fills.map((fill) => ({ fill, label: fill, showLoader: true })),
    fills.map((fill) => ({ fill, label: fill, color: ThemeColor.DANGER })),
    Object.values(UiSize).map((size) => ({ size, label: size, fill: ButtonFill.OUTLINE })),
    [
      { label: 'Before', iconPath: CALENDAR_ICON },
      { label: 'After', iconPath: CALENDAR_ICON, iconSlot: IconSlot.END },
    ],
  ];

  protected readonly work = () => new Promise((resolve) => setTimeout(resolve, 2000));
}
