import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, type TemplateRef } from '@angular/core';

import { SafeHtmlPipe } from '../markup/safe-html.pipe';

export interface TabHeaderConfig {
  /** May hold markup. */
  title?: string;
}

/** The top of a tab's first page: a large title, with room for a control at its right end. */
@Component({
  selector: 'app-tab-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, SafeHtmlPipe],
  template: `
    @if (config()?.title; as title) {
      <h1 [innerHTML]="title | safeHtml"></h1>
    }
    <div><ng-container [ngTemplateOutlet]="rightSecTemplate() ?? null" /></div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-2);
      min-height: calc(52px + var(--ion-safe-area-top, 0px));
      padding: var(--ion-safe-area-top, 0px) var(--app-space-4) 0;
      background: var(--app-card);
    }
    h1 {
      min-width: 0;
      margin: 0;
      font: var(--app-type-title);
      letter-spacing: -0.2px;
      color: var(--ion-color-secondary);
    }
    div {
      margin-left: auto;
    }
  `,
})
export class TabHeaderComponent {
  readonly config = input<TabHeaderConfig | null>();
  readonly rightSecTemplate = input<TemplateRef<unknown> | null>();
}
