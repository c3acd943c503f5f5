import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { isPlatform } from '@ionic/core/components';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';

import { SafeHtmlPipe } from '../markup/safe-html.pipe';

/** The large title of a page. On iOS, a title in the content moves into the top bar when it is scrolled away. */
@Component({
  selector: 'app-secondary-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonHeader, IonTitle, IonToolbar, SafeHtmlPipe],
  template: `
    @if (heading(); as heading) {
      @if (isCollapsing) {
        <ion-header collapse="condense" class="ion-no-border">
          <ion-toolbar>
            <ion-title size="large"><h1 [innerHTML]="heading | safeHtml"></h1></ion-title>
          </ion-toolbar>
        </ion-header>
      } @else {
        <h1 class="plain" [innerHTML]="heading | safeHtml"></h1>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    ion-toolbar {
      --background: var(--ion-color-white-tint);
      --min-height: 0;
      --padding-top: 0;
      --padding-bottom: 0;
      --padding-start: 0;
      --padding-end: 0;
    }
    ion-title {
      position: static;
      height: auto;
      padding: 4px var(--app-space-4) var(--app-space-4);
      transform: none;
    }
    h1 {
      margin: 0;
      font: var(--app-type-title);
      letter-spacing: -0.2px;
      color: var(--ion-color-secondary);
      white-space: normal;
    }
    .plain {
      padding: 4px var(--app-space-4) var(--app-space-4);
      background: var(--ion-color-white-tint);
    }
  `,
})
export class SecondaryHeaderComponent {
  /** May hold markup. */
  readonly heading = input<string>();

  /** Whether the title can move into the top bar. Inside `ion-header` it cannot, because it never scrolls away. */
  protected readonly isCollapsing = isPlatform('ios') && !inject(IonHeader, { optional: true });
}
