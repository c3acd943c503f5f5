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

/**
 * Draws a tree of content. The screen provides templates for the types of nodes. Without a template, only spaces,
 * sections, pictures and icons are shown.
 */
@Component({
  selector: 'app-structured-content-parser',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, NgTemplateOutlet],
  templateUrl: './structured-content-parser.component.html',
})
export class StructuredContentParserComponent {
  readonly content = input<readonly StructuredContentNode[] | null>();

  private readonly given = contentChildren(StructuredContentTemplateDirective);
  /** If there are two templates for the same type, the last one is used. */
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
