import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands in a page's footer area, without a line or space of its own. */
@Component({
  selector: 'app-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<ng-content />',
  styles: ':host { display: block; background: var(--app-card); }',
})
export class FooterComponent {}
