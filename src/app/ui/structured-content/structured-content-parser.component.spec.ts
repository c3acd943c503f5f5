import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { StructuredContentParserComponent } from './structured-content-parser.component';
import { StructuredContentTemplateDirective } from './structured-content-template.directive';
import type { StructuredContentNode } from './structured-content.model';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, StructuredContentParserComponent, StructuredContentTemplateDirective],
  template: `
    <app-structured-content-parser [content]="content()">
      <ng-template appStructuredContentTemplate type="TEXT" let-data
        >early {{ data.text }}</ng-template
      >
      <ng-template appStructuredContentTemplate type="TEXT" let-data>{{ data.text }}</ng-template>
      <ng-template
        appStructuredContentTemplate
        type="LIST"
        let-data
        let-listItem="listItemTemplate"
      >
        <ul>
          @for (item of data.items; track $index) {
            <li>
              <ng-container
                [ngTemplateOutlet]="listItem"
                [ngTemplateOutletContext]="{ element: item }"
              />
            </li>
          }
        </ul>
      </ng-template>
      <div>
        <ng-template appStructuredContentTemplate type="BOLD" let-data>{{ data.text }}</ng-template>
      </div>
    </app-structured-content-parser>
  `,
})
class ScreenComponent {
  readonly content = input<readonly StructuredContentNode[] | null>();
}

const text = (words: string): StructuredContentNode => ({ type: 'TEXT', data: { text: words } });
const list = (...items: StructuredContentNode[]): StructuredContentNode => ({
  type: 'LIST',
  data: { items },
});

it.each<[string, unknown, string]>([
  ['no content', null, ''],
  ['a text, by the last of its two templates', [text('free')], 'free'],
  ['a type without a template', [{ type: 'HEADING', data: { text: 'A' } }, text('b')], 'b'],
  ['a template deeper inside the screen', [{ type: 'BOLD', data: { text: 'A' } }, text('b')], 'b'],
  ['an unknown type', [{ type: 'text', data: { text: 'A' } }, text('b')], 'b'],
  ['a piece without data', [{ type: 'TEXT' }, text('b')], 'b'],
  ['a paragraph without a template', [{ type: 'PARAGRAPH', data: { children: [text('A')] } }], ''],
  ['a piece that came without its words', [{ type: 'TEXT' }, text('b')], 'b'],
  [
    'a section in a row',
    [
      {
        type: 'SPACE',
        data: { size: 8, children: [{ type: 'SECTION', data: { children: [text('a')] } }] },
      },
    ],
    '<div><section>a</section></div>',
  ],
  [
    'a list in a list',
    [list(text('a'), list(text('b'), text('c')))],
    '<ul><li>a</li><li><ul><li>b</li><li>c</li></ul></li></ul>',
  ],
])('%s', async (_, content, drawn) => {
  const fixture = TestBed.createComponent(ScreenComponent);
  fixture.componentRef.setInput('content', content);
  await fixture.whenStable();
  const parser = (fixture.nativeElement as HTMLElement).firstElementChild;
  const notes = /<!--.*?-->|\sstyle=".*?"|\s(?=<)|(?<=>)\s+/gs;
  expect(parser?.innerHTML.replace(notes, '').trim()).toBe(drawn);
});
