import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { StructuredContentParserComponent } from './structured-content-parser.component';
import { StructuredContentTemplateDirective } from './structured-content-template.directive';
import type { StructuredContentNode } from './structured-content.model';

/** Terms, answers and the like: a text of the server in small type. */
@Component({
  selector: 'app-text-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet, StructuredContentParserComponent, StructuredContentTemplateDirective],
  template: `
    <app-structured-content-parser [content]="content()">
      <ng-template appStructuredContentTemplate type="TEXT" let-data>{{ data.text }}</ng-template>
      <ng-template appStructuredContentTemplate type="BOLD" let-data>
        <b>{{ data.text }}</b>
      </ng-template>
      <ng-template appStructuredContentTemplate type="ITALIC" let-data>
        <em>{{ data.text }}</em>
      </ng-template>
      <ng-template appStructuredContentTemplate type="PARAGRAPH" let-children="children">
        <p><ng-container [ngTemplateOutlet]="children" /></p>
      </ng-template>
      <ng-template appStructuredContentTemplate type="SECTION" let-children="children">
        <section><ng-container [ngTemplateOutlet]="children" /></section>
      </ng-template>
      <ng-template
        appStructuredContentTemplate
        type="LIST"
        let-data
        let-listItem="listItemTemplate"
      >
        <ng-template #entries>
          @for (element of data.items; track $index) {
            <li>
              <ng-container [ngTemplateOutlet]="listItem" [ngTemplateOutletContext]="{ element }" />
            </li>
          }
        </ng-template>
        @if (data.style === 'ORDERED') {
          <ol>
            <ng-container [ngTemplateOutlet]="entries" />
          </ol>
        } @else {
          <ul>
            <ng-container [ngTemplateOutlet]="entries" />
          </ul>
        }
      </ng-template>
    </app-structured-content-parser>
  `,
  styles: `
    :host {
      display: block;
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    p {
      margin: 0 0 var(--app-space-2);
    }
    section {
      margin: var(--app-space-6) 0;
    }
    section:first-child {
      margin-top: 0;
    }
    ul,
    ol {
      margin: 0;
      padding-left: var(--app-space-4);
    }
    li {
      margin-bottom: var(--app-space-2);
    }
    b {
      font-weight: 600;
      color: var(--app-ink);
    }
  `,
})
export class TextContentComponent {
  readonly content = input<readonly StructuredContentNode[] | null>();
}
