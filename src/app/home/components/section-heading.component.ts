/*
 * Draws a section's title and, if the config has a non-empty one, a smaller line below it, with no
 * margin of its own around the pair, so the spacing is left to the parent.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'app-section-heading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2>{{ config().heading }}</h2>
    @if (config().subheading) {
      <p>{{ config().subheading }}</p>
    }
  `,
  styles: `
    h2 {
      margin: 0;
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    p {
      margin: 2px 0 0;
      font: var(--app-type-small-label);
      color: var(--app-ink-2);
    }
  `,
})
export class SectionHeadingComponent {
  readonly config = input.required<{ heading: string; subheading?: string }>();
}
