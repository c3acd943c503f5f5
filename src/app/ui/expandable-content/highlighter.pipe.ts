import { Pipe, type PipeTransform } from '@angular/core';

import { highlightMarkup, highlightText } from './highlight';

/** HTML with hashtags, web and e-mail addresses marked. What members typed is plain text. */
@Pipe({ name: 'highlighter' })
export class HighlighterPipe implements PipeTransform {
  transform(text: string | null | undefined, isPlainText = false): string {
    if (!text) {
      return '';
    }
    return isPlainText ? highlightText(text) : highlightMarkup(text);
  }
}
