import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  input,
} from '@angular/core';

import { Alignment, LayoutDirection } from '../../core/constants/ui';
import { IconComponent } from '../icon/icon.component';
import { StructuredContentTemplateDirective } from './structured-content-template.directive';
import type { SpaceData, StructuredContentNode } from './structured-content.model';

/** Draws a content tree with the templates that its screen gives for the types it wants. */
@Component({
  selector: 'app-structured-content-parser',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, NgTemplateOutlet],
  templateUrl: './structured-content-parser.component.html',
})
export class StructuredContentParserComponent {
  readonly content = input<readonly StructuredContentNode[] | null>();

  private readonly given = contentChildren(StructuredContentTemplateDirective);
  /** Of two for the same type the last one draws. */
  protected readonly templates = computed(
    () => new Map(this.given().map(({ type, template }) => [type(), template])),
  );

  protected layoutOf({ direction, align, size }: SpaceData): Record<string, string> {
    const isColumn = direction === LayoutDirection.VERTICAL;
    const place =
      align === Alignment.CENTER ? 'center' : align === Alignment.END ? 'flex-end' : 'flex-start';
    return {
      display: 'flex',
      'flex-direction': isColumn ? 'column' : 'row',
      [isColumn ? 'justify-content' : 'align-items']: place,
      gap: `${size ?? 0}px`,
    };
  }
}
