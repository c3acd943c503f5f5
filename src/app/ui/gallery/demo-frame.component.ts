import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import type { HeaderConfig } from '../header/header-config.model';
import { HeaderComponent } from '../header/header.component';
import { SecondaryHeaderComponent } from '../header/secondary-header.component';

/** A page as the app's pages are: bar, large title, floor. */
@Component({
  selector: 'app-demo-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HeaderComponent, IonContent, IonHeader, SecondaryHeaderComponent],
  template: `
    <ion-header class="ion-no-border"><app-header [config]="header()" /></ion-header>
    <ion-content>
      <app-secondary-header [config]="header()" />
      <div class="pieces"><ng-content /></div>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-content {
      --background: var(--app-floor);
    }
    .pieces {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-4);
      padding: var(--app-space-4);
    }
  `,
  // The framework gives this to the page itself, which is one element further out here.
  host: { class: 'can-go-back' },
})
export class DemoFrameComponent {
  readonly title = input('');
  readonly config = input<HeaderConfig>();

  protected readonly header = computed(() => this.config() ?? { title: this.title() });
}
