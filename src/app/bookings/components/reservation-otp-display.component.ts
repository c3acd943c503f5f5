import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** Shows the visit code, with a box for each character. */
@Component({
  selector: 'app-reservation-otp-display',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (helperText()) {
      <small>{{ helperText() }}</small>
    }
    <span class="code" role="img" [attr.aria-label]="characters().join(' ')">
      @for (character of characters(); track $index) {
        <b aria-hidden="true">{{ character }}</b>
      }
    </span>
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--app-space-2);
      padding: 4px 8px;
      border-radius: var(--app-corner-read);
      background: var(--app-wash-primary);
      color: var(--ion-color-primary);
    }
    small {
      font: var(--app-type-small-label);
    }
    .code {
      display: flex;
      gap: 4px;
    }
    b {
      display: grid;
      place-items: center;
      width: 1.4em;
      height: 1.7em;
      border: 1px solid currentColor;
      border-radius: var(--app-corner-read);
      background: var(--app-card);
      font: 600 0.8125rem/1 var(--app-font);
    }
  `,
})
export class ReservationOtpDisplayComponent {
  readonly value = input<unknown>();
  readonly helperText = input('Visit OTP');

  protected readonly characters = computed(() => {
    const value = this.value();
    return typeof value === 'string' || typeof value === 'number' ? Array.from(String(value)) : [];
  });
}
