import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { SafeHtmlPipe } from './safe-html.pipe';

/**
 * A text from the server that may contain markup. `safeHtml` is loaded only for texts with inline styles, because
 * Angular's own sanitizer would remove them.
 */
@Component({
  selector: 'app-markup-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SafeHtmlPipe],
  template: `
    @if (hasStyles()) {
      @defer (on immediate) {
        <span [innerHTML]="text() | safeHtml"></span>
      }
    } @else {
      <span [innerHTML]="text()"></span>
    }
  `,
})
export class MarkupTextComponent {
  readonly text = input<string | null>();

  protected readonly hasStyles = computed(() => /\sstyle\s*=/i.test(this.text() ?? ''));
}
