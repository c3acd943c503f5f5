import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  contentChild,
  input,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';

import { FooterBodyComponent } from '../footer/footer-body.component';
import { HeaderComponent } from '../header/header.component';
import { SecondaryHeaderComponent } from '../header/secondary-header.component';
import { TabsComponent } from '../tab-strip/tabs.component';

/**
 * The frame of a page: a top bar with the back arrow, a title, tabs that do not scroll away, content and a footer.
 *
 *     <app-page heading="My Guests">
 *       <app-guest-card />
 *       <app-button footer [field]="addButton" />
 *     </app-page>
 *
 * The background is grey, or white with the class `white`.
 */
@Component({
  selector: 'app-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FooterBodyComponent,
    HeaderComponent,
    IonContent,
    IonFooter,
    IonHeader,
    SecondaryHeaderComponent,
  ],
  template: `
    <ion-header class="ion-no-border">
      <app-header [heading]="tabs() ? '' : heading()" [showsBalance]="showsBalance()">
        <ng-content select="[slot=end]" />
      </app-header>
      @if (tabs()) {
        <app-secondary-header [heading]="heading()" />
      }
      <ng-content select="app-tabs" />
    </ion-header>
    <ion-content>
      @if (!tabs()) {
        <app-secondary-header [heading]="heading()" />
      }
      <ng-content />
    </ion-content>
    <ion-footer class="ion-no-border">
      <ng-content select="[aboveFooter]" />
      <app-footer-body><ng-content select="[footer]" /></app-footer-body>
    </ion-footer>
  `,
  styles: `
    ion-content {
      --background: var(--app-floor);
    }
    :host(.white) ion-content {
      --background: var(--app-card);
    }
    ion-header,
    ion-footer {
      background: var(--app-card);
    }
    /* On an iPhone, Ionic hides a new header for a moment. Hide only its title, or the page below would be visible. */
    ion-header {
      opacity: 1 !important;
    }
    ion-header:not(.header-collapse-main) ::ng-deep ion-title {
      opacity: 0;
    }
    ion-header ::ng-deep > app-tabs {
      padding: 0 var(--app-space-4);
      border-bottom: 1px solid var(--app-line);
    }
    /* Hides the top bar, for example after a form was sent. The member then leaves with a button of the page. */
    :host(.dead-end) app-header {
      visibility: hidden;
    }
    ion-footer {
      display: none;
    }
    ion-footer:has(> app-footer-body > :not([hidden])) {
      display: block;
    }
  `,
  // Ionic uses this class for the layout of a page, and to find the page's title and content.
  host: { class: 'ion-page' },
})
export class PageComponent {
  /** May hold markup. */
  readonly heading = input<string>();
  readonly showsBalance = input(false, { transform: booleanAttribute });

  protected readonly tabs = contentChild(TabsComponent, { descendants: false });
  private readonly content = viewChild.required(IonContent);

  scrollToTop(): void {
    void this.content().scrollToTop();
  }
}
