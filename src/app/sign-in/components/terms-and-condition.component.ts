import { ChangeDetectionStrategy, Component } from '@angular/core';

import { environment } from '../../../settings/environment';

@Component({
  selector: 'app-terms-and-condition',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    By signing up you agree to our
    <a [href]="websiteUrl + '/terms'" target="_blank" rel="noopener">Terms and Conditions</a>
    and that you have read our
    <a [href]="websiteUrl + '/privacy'" target="_blank" rel="noopener">Privacy Policy</a>
  `,
  styles: `
    :host {
      display: block;
      font: var(--app-type-small);
      line-height: 2;
      color: var(--app-ink-3);
      text-align: center;
    }
    /* Makes the links easier to tap, but not so high that one covers the link in the line above. */
    a {
      padding-block: 0.4em;
      color: var(--ion-color-primary);
    }
  `,
})
export class TermsAndConditionComponent {
  protected readonly websiteUrl = environment.websiteUrl;
}
