import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { PageComponent } from '../page/page.component';

@Component({
  selector: 'app-demo-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: `
    <app-page [heading]="title()" [showsBalance]="showsBalance()">
      <div class="pieces"><ng-content /></div>
    </app-page>
  `,
  styles: `
    .pieces {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-4);
      padding: var(--app-space-4);
    }
  `,
  // `ion-page` gives this element the layout of a page, and `can-go-back` shows the back arrow.
  host: { class: 'can-go-back ion-page' },
})
export class DemoFrameComponent {
  readonly title = input('');
  readonly showsBalance = input(false);
}
