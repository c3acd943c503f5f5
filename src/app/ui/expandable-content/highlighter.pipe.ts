import { Pipe, type PipeTransform } from '@angular/core';

import { highlightMarkup, highlightText } from './highlight';

/** Marks hashtags, web addresses and e-mail addresses. Set `isPlainText` for texts that members typed. */
@Pipe({ name: 'highlighter' })
export class HighlighterPipe implements PipeTransform {
  transform(text: string | null | undefined, isPlainText = false): string {
    if (!text) {
      return '';
    }
    return isPlainText ? highlightText(text) : highlightMarkup(text);
  }
}
