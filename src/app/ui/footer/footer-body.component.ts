import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-footer-body',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      padding: var(--app-footer-body-padding, 12px);
      padding-bottom: calc(var(--app-footer-body-padding, 12px) + var(--ion-safe-area-bottom, 0px));
      border-top: 1px solid var(--app-line);
      background: var(--app-card);
    }
  `,
})
export class FooterBodyComponent {}
