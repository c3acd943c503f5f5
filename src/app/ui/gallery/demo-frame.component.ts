import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { PageComponent } from '../page/page.component';

@Component({
  selector: 'app-demo-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageComponent],
  template: `
    <app-page [heading]="title()" [hasBalance]="hasBalance()">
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
  // Needed here, too, because Ionic adds these classes only to the demo around this component.
  host: { class: 'can-go-back ion-page' },
})
export class DemoFrameComponent {
  readonly title = input('');
  readonly hasBalance = input(false);
}
