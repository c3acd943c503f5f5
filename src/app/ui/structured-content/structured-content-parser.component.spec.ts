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
  ['nothing if there is no content', null, ''],
  ['a text with the last template if two templates have the type `TEXT`', [text('free')], 'free'],
  [
    'the other elements if an element has no template',
    [{ type: 'HEADING', data: { text: 'A' } }, text('b')],
    'b',
  ],
  [
    'the other elements if the template of an element is ignored because it is inside a `div`',
    [{ type: 'BOLD', data: { text: 'A' } }, text('b')],
    'b',
  ],
  [
    'the other elements if an element has an unknown type',
    [{ type: 'text', data: { text: 'A' } }, text('b')],
    'b',
  ],
  ['the other elements if an element has no data', [{ type: 'TEXT' }, text('b')], 'b'],
  [
    'nothing for a paragraph without a template',
    [{ type: 'PARAGRAPH', data: { children: [text('A')] } }],
    '',
  ],
  [
    'a picture with an empty `alt` if it has no description',
    [{ type: 'IMAGE', data: { src: 'hall.jpg' } }],
    '<div><img src="hall.jpg" alt=""></div>',
  ],
  [
    'a section inside a row',
    [
      {
        type: 'SPACE',
        data: { size: 8, children: [{ type: 'SECTION', data: { children: [text('a')] } }] },
      },
    ],
    '<div><section>a</section></div>',
  ],
  [
    'two texts in a row as separate elements, so that there is a gap between them',
    [{ type: 'SPACE', data: { size: 8, children: [text('a'), text('b')] } }],
    '<div><span>a</span><span>b</span></div>',
  ],
  [
    'a list inside a list',
    [list(text('a'), list(text('b'), text('c')))],
    '<ul><li>a</li><li><ul><li>b</li><li>c</li></ul></li></ul>',
  ],
])('shows %s', async (_, content, drawn) => {
  const fixture = TestBed.createComponent(ScreenComponent);
  fixture.componentRef.setInput('content', content);
  await fixture.whenStable();
  const parser = (fixture.nativeElement as HTMLElement).firstElementChild;
  const notes = /<!--.*?-->|\sstyle=".*?"|\s(?=<)|(?<=>)\s+/gs;
  expect(parser?.innerHTML.replace(notes, '').trim()).toBe(drawn);
});
