import { inject, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';

import { cleanHtml } from './clean-html';

/** Markup from the server, cleaned and ready to be inserted. The framework's own cleaner would drop its styles. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(markup: string | null | undefined): SafeHtml {
    const clean = cleanHtml(markup ?? '');
    // With a style of its own it might leave its place and cover the page.
    const kept = /\s(class|style)=/.test(clean)
      ? `<span class="server-markup">${clean}</span>`
      : clean;
    return this.sanitizer.bypassSecurityTrustHtml(kept);
  }
}
