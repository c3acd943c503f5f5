import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

export interface InputTextareaConfig {
  name: string;
  placeholder: string;
  rows: number;
  /** With a limit, the number of typed characters is shown. */
  maxlength?: number;
  autocapitalize?: string;
}

/** A field for a longer text outside a form. The screen keeps the text and passes it in as `value`. */
@Component({
  selector: 'app-input-textarea',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div [attr.data-text]="value() ?? ''">
      <textarea
        #field
        [name]="config().name"
        [placeholder]="config().placeholder"
        [rows]="config().rows"
        [attr.maxlength]="config().maxlength || null"
        [attr.autocapitalize]="config().autocapitalize"
        [attr.aria-label]="config().placeholder"
        [value]="value() ?? ''"
        (input)="valueChange.emit(field.value)"
      ></textarea>
    </div>
    @if (config().maxlength; as limit) {
      <p [class.full]="count() >= limit">{{ count() }} / {{ limit }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    div {
      display: grid;
    }
    /* An invisible copy of the text behind the field makes the field as high as its text. */
    div::after {
      visibility: hidden;
      white-space: pre-wrap;
      content: attr(data-text) ' ';
    }
    textarea,
    div::after {
      grid-area: 1 / 1;
      box-sizing: border-box;
      min-width: 0;
      padding: var(--app-space-3);
      border: 1px solid var(--app-line);
      font: var(--app-type-body);
      overflow-wrap: break-word;
    }
    textarea {
      border-radius: var(--app-corner-press);
      outline: none;
      background: var(--app-card);
      color: var(--app-ink);
      resize: none;
      transition: border-color var(--app-quick);
    }
    textarea:focus {
      border-color: var(--ion-color-primary);
    }
    p {
      margin: var(--app-space-3) 0 0;
      font: 400 0.625rem/1.2 var(--app-font);
      text-align: end;
      color: var(--app-ink-3);
    }
    .full {
      color: var(--app-ink-warning);
    }
  `,
})
export class InputTextareaComponent {
  readonly config = input.required<InputTextareaConfig>();
  readonly value = input<string | null>();
  readonly valueChange = output<string>();

  protected readonly count = computed(() => this.value()?.length ?? 0);
}
