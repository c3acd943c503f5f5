import { Directive, inject, input, TemplateRef } from '@angular/core';

import type { StructuredContentType } from './structured-content.model';

export interface StructuredContentContext {
  $implicit: unknown;
  /** Draws the node's children. */
  children?: TemplateRef<unknown>;
  /** Draws one entry of a list. Pass the entry to it as `element`. */
  listItemTemplate?: TemplateRef<unknown>;
}

/** How a screen draws one type of node: `<ng-template appStructuredContentTemplate type="TEXT" let-data>`. */
@Directive({ selector: '[appStructuredContentTemplate]' })
export class StructuredContentTemplateDirective {
  readonly type = input.required<StructuredContentType>();
  readonly template = inject<TemplateRef<StructuredContentContext>>(TemplateRef);
}
