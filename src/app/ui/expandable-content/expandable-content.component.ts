import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  numberAttribute,
} from '@angular/core';

import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../feedback/ui-feedback.directive';
import { lastNonEmpty } from '../last-non-empty';
import { SafeHtmlPipe } from '../markup/safe-html.pipe';
import { cutToSentences } from './cut-to-sentences';
import { HighlighterPipe } from './highlighter.pipe';

/** A text that may be long. With `showReadMore`, its end is hidden until the member taps "Read more...". */
@Component({
  selector: 'app-expandable-content',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HighlighterPipe, SafeHtmlPipe, UiFeedbackDirective],
  template: `
    @if (fullText()) {
      <div
        #content
        tabindex="-1"
        [innerHTML]="shownText() | highlighter: isPlainText() | safeHtml"
      ></div>
      @if (isCut()) {
        <button
          type="button"
          class="thumb-sized"
          appUiFeedback
          [feedbackColor]="feedbackColor"
          (click)="expand($event, content)"
        >
          Read more...
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    div {
      outline: none;
      white-space: pre-wrap;
      unicode-bidi: plaintext;
      overflow-wrap: anywhere;
    }
    div ::ng-deep :is(.highlight, a) {
      font-weight: 500;
      text-decoration: none;
      color: var(--ion-color-primary);
    }
    button {
      margin-top: var(--app-space-2);
      padding: 0;
      border: 0;
      background: none;
      font: inherit;
      font-weight: 500;
      color: var(--ion-color-primary);
    }
  `,
})
export class ExpandableContentComponent {
  readonly text = input<string | null>();
  /** In characters. A longer text is cut after the next full stop. */
  readonly limit = input(280, { transform: numberAttribute });
  readonly showReadMore = input(true);
  /** Whether a member typed the text. Other texts may contain markup. */
  readonly isPlainText = input(false, { transform: booleanAttribute });

  protected readonly feedbackColor = ThemeColorCodes.PRIMARY;
  private readonly lastText = lastNonEmpty(this.text);
  protected readonly fullText = computed(() => this.lastText() ?? '');
  private readonly isExpanded = linkedSignal({ source: this.fullText, computation: () => false });
  protected readonly shownText = computed(() =>
    this.showReadMore() && !this.isExpanded()
      ? cutToSentences(this.fullText(), this.limit())
      : this.fullText(),
  );
  protected readonly isCut = computed(() => this.shownText() !== this.fullText());

  /** Shows the whole text. Stops the tap, because a card around the text may be a link, too. */
  protected expand(event: Event, content: HTMLElement): void {
    event.stopPropagation();
    // Move the focus to the text, because the button disappears. A screen reader then continues with the text.
    content.focus({ preventScroll: true });
    this.isExpanded.set(true);
  }
}
