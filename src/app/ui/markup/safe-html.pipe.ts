import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';

import { cleanHtml } from './clean-html';

/** Cleans markup for `innerHTML`. Angular's own sanitizer would remove inline styles. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(markup: string | null | undefined): SafeHtml {
    const clean = cleanHtml(markup ?? '');
    // Markup with its own styles could cover other parts of the page: `server-markup` keeps it in its place.
    const kept = /\s(class|style)=/.test(clean)
      ? `<span class="server-markup">${clean}</span>`
      : clean;
    return this.sanitizer.bypassSecurityTrustHtml(kept);
  }
}
