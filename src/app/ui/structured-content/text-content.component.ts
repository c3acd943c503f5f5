import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { BrowserService } from '../../core/device/browser.service';
import { StructuredContentParserComponent } from './structured-content-parser.component';
import { StructuredContentTemplateDirective } from './structured-content-template.directive';
import type { LinkData, StructuredContentNode } from './structured-content.model';

/** Shows a text that the server sends as a tree, such as terms or the answer to a question. */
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
      <ng-template appStructuredContentTemplate type="HEADING" let-data>
        <h3>{{ data.text }}</h3>
      </ng-template>
      <ng-template appStructuredContentTemplate type="LINK" let-data>
        <a [href]="data.url" (click)="follow($event, data)">{{ data.text }}</a>
      </ng-template>
      <ng-template appStructuredContentTemplate type="IMAGE" let-data>
        <img
          [src]="data.src"
          [alt]="data.alt ?? ''"
          [attr.width]="data.width"
          [attr.height]="data.height"
        />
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
        } @else if (data.style === 'UNORDERED') {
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
    h3 {
      margin: 0 0 var(--app-space-2);
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    a {
      font-weight: 600;
      color: var(--ion-color-primary);
    }
    /* A picture is never wider than the text. Its height follows, so that it keeps its proportions. */
    img {
      max-width: 100%;
      height: auto;
    }
    b {
      font-weight: 600;
      color: var(--app-ink);
    }
  `,
})
export class TextContentComponent {
  readonly content = input<readonly StructuredContentNode[] | null>();

  private readonly browser = inject(BrowserService);
  private readonly pages = inject(NavController);

  protected follow(event: Event, { url, isExternal }: LinkData): void {
    event.preventDefault();
    if (isExternal || URL.canParse(url)) {
      void this.browser.open({ url, windowName: '_system' });
    } else {
      void this.pages.navigateForward(url);
    }
  }
}
