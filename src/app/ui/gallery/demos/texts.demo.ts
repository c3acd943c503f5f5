import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { CommonIconsUrls } from '../../../core/constants/common-icons';
import { SafeHtmlPipe } from '../../markup/safe-html.pipe';
import { StructuredContentParserComponent } from '../../structured-content/structured-content-parser.component';
import { StructuredContentTemplateDirective } from '../../structured-content/structured-content-template.directive';
import type { StructuredContentNode } from '../../structured-content/structured-content.model';
import { DemoFrameComponent } from '../demo-frame.component';

const text = (content: string): StructuredContentNode => ({
  type: 'TEXT',
  data: { text: content },
});

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DemoFrameComponent,
    NgTemplateOutlet,
    SafeHtmlPipe,
    StructuredContentParserComponent,
    StructuredContentTemplateDirective,
  ],
  template: `
    <app-demo-frame title="Texts">
      <p [innerHTML]="markup | safeHtml"></p>
      <app-structured-content-parser [content]="content">
        <ng-template appStructuredContentTemplate type="TEXT" let-data>{{ data.text }}</ng-template>
        <ng-template appStructuredContentTemplate type="BOLD" let-data>
          <b>{{ data.text }}</b>
        </ng-template>
        <ng-template appStructuredContentTemplate type="LIST" let-data let-item="listItemTemplate">
          <ul>
            @for (element of data.items; track $index) {
              <li><ng-container *ngTemplateOutlet="item; context: { element }" /></li>
            }
          </ul>
        </ng-template>
      </app-structured-content-parser>
    </app-demo-frame>
  `,
})
export default class TextsDemo {
  protected readonly markup =
    'A <b>bold</b> word, <span style="color: #1b6b21">a colour</span> and <a href="https://example.com">a link</a>';

  protected readonly content: StructuredContentNode[] = [
    {
      type: 'SPACE',
      data: {
        size: 8,
        align: 'center',
        children: [
          { type: 'ICON', data: { src: CommonIconsUrls.CALENDAR_ICON, size: 20 } },
          {
            type: 'SECTION',
            data: { children: [text('Flat 20% off '), { type: 'BOLD', data: { text: 'today' } }] },
          },
        ],
      },
    },
    {
      type: 'LIST',
      data: { items: [text('One'), { type: 'LIST', data: { items: [text('One deeper')] } }] },
    },
  ];
}
