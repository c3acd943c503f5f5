import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { demoRoutes } from './demos';

@Component({
  selector: 'app-gallery-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, RouterLink],
  template: `
    <ion-content class="ion-padding">
      @for (demo of demos; track demo) {
        <a [routerLink]="demo.path">{{ demo.path }}</a>
      }
    </ion-content>
  `,
  styles: `
    a {
      display: flex;
      align-items: center;
      min-height: var(--app-touch);
    }
  `,
})
export default class GalleryPage {
  protected readonly demos = demoRoutes;
}
