import { ChangeDetectionStrategy, Component, signal } from '@angular/core';

import { CommonIconsUrls } from '../../../core/constants/common-icons';
import { RefreshOverlayComponent } from '../../refresh-overlay/refresh-overlay.component';
import { SheetComponent } from '../../sheet/sheet.component';
import { GenericStatusModalComponent } from '../../status-modal/generic-status-modal.component';
import type { GenericStatusModalConfig } from '../../status-modal/generic-status-modal.model';
import { ChatSupportComponent } from '../../support-cards/chat-support.component';
import { HelpSupportItemCardComponent } from '../../support-cards/help-support-item-card.component';
import { TabHeaderComponent } from '../../tab-header/tab-header.component';
import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ChatSupportComponent,
    DemoFrameComponent,
    GenericStatusModalComponent,
    HelpSupportItemCardComponent,
    RefreshOverlayComponent,
    SheetComponent,
    TabHeaderComponent,
  ],
  template: `
    <app-demo-frame title="Help and messages">
      <app-tab-header [config]="{ title: 'Top of a tab' }" [rightSecTemplate]="right" />
      <ng-template #right>Right</ng-template>
      <button type="button" (click)="shown.set('modal')">Show a status modal</button>
      <button type="button" (click)="shown.set('sheet')">Show a sheet</button>
      <app-help-support-item-card
        heading="Payments"
        description="Credits, refunds and invoices"
        [iconSrc]="icons.CARD"
        [isCardClickable]="true"
      />
      <app-help-support-item-card heading="Only a heading" ctaText="And a link" />
      <app-chat-support [config]="{ label: 'Still have doubts?', heading: 'Talk to us' }" />
      <app-refresh-overlay [statusCode]="0" [isFullPage]="true" />
      <app-refresh-overlay [statusCode]="500" [isFullPage]="false" />
    </app-demo-frame>
    @switch (shown()) {
      @case ('modal') {
        <app-generic-status-modal [config]="status" (modalDismissEvent)="shown.set(null)" />
      }
      @case ('sheet') {
        <app-sheet heading="A sheet" (closed)="shown.set(null)">As high as its content.</app-sheet>
      }
    }
  `,
  styles: `
    button {
      min-height: var(--app-touch);
    }
  `,
})
export default class HelpDemo {
  protected readonly icons = CommonIconsUrls;
  protected readonly shown = signal<'modal' | 'sheet' | null>(null);
  protected readonly status: GenericStatusModalConfig = {
    heading: 'Cancel this booking?',
    description: 'Your 240 credits come back at once.',
    instruction: 'A tap outside closes this too.',
    buttonConfigs: [{ label: 'Keep it', fill: 'outline' }, { label: 'Cancel it' }],
    allowOverlayDismiss: true,
  };
}
