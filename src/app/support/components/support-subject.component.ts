/*
 * Lays out a subject that the parent has already prepared: headings at the top, text lines below,
 * then a row with the reference and the chip. Content projected by the parent stands beside the
 * headings. The component holds no state and formats nothing, so changes to the wording belong
 * where the subject is built.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { RectangleChipComponent } from '../../ui/chip/rectangle-chip.component';
import type { SupportSubject } from '../support-subject';

/** Shows the booking or payment that a question is about, inside a card. */
@Component({
  selector: 'app-support-subject',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RectangleChipComponent],
  template: `
    <header>
      <span>
        @for (heading of subject().headings; track $index) {
          <strong>{{ heading }}</strong>
        }
      </span>
      <ng-content />
    </header>
    @for (line of subject().lines; track $index) {
      <p>{{ line }}</p>
    }
    @if (subject().reference || subject().chip) {
      <div>
        <small>{{ subject().reference }}</small>
        @if (subject().chip; as chip) {
          <app-rectangle-chip [chipConfig]="chip.config" [chipData]="chip.data" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-space-1);
    }
    header {
      display: flex;
      gap: var(--app-space-2);
    }
    span {
      display: grid;
      flex: 1;
      gap: var(--app-space-1);
      min-width: 0;
    }
    strong {
      font: var(--app-type-name);
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    div {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--app-space-2);
      margin-top: var(--app-space-2);
    }
    app-rectangle-chip {
      flex: none;
    }
    small {
      font: var(--app-type-small-label);
      color: var(--app-ink-3);
    }
  `,
})
export class SupportSubjectComponent {
  /**
   * The last row is left out when there is neither a reference nor a chip. With a chip alone, the
   * empty `small` element still takes the left side, so `space-between` keeps the chip on the
   * right.
   */
  readonly subject = input.required<SupportSubject>();
}
