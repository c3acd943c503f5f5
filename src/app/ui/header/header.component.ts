import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { Router } from '@angular/router';
import { isPlatform } from '@ionic/core/components';
import { BackButtonComponent } from '../back-button.component';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';

import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { AccountBalanceTagComponent } from '../balance-tag/account-balance-tag.component';
import { SafeHtmlPipe } from '../markup/safe-html.pipe';

/** The top bar of a page. A page may add its own title and buttons. */
@Component({
  selector: 'app-header',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountBalanceTagComponent,
    BackButtonComponent,
    IonButtons,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
  ],
  template: `
    <ion-toolbar>
      <ion-buttons slot="start">
        <ion-back-button
          text=""
          aria-label="Back"
          [class.over-picture]="isOverPicture()"
          [icon]="backIcon()"
          [disabled]="isScreenBlocked()"
        />
      </ion-buttons>
      @if (isTitleHere && heading(); as heading) {
        <ion-title><span [innerHTML]="heading | safeHtml"></span></ion-title>
      }
      <ng-content />
      @if (showsBalance()) {
        <button
          slot="end"
          type="button"
          [hidden]="!balance.isKnown()"
          (click)="navigateToWalletPage()"
        >
          <app-account-balance-tag #balance />
        </button>
      }
    </ion-toolbar>
  `,
  styles: `
    ion-toolbar {
      --min-height: 52px;
      --padding-start: 4px;
      --padding-end: 4px;
    }
    /* The button has the same size on both platforms, and its arrow is aligned with the page's content. */
    ion-back-button {
      --min-width: 48px;
      --min-height: 48px;
      --icon-font-size: 24px;
      --icon-margin-start: 0;
      --icon-margin-end: 0;
      margin: 0;
    }
    .over-picture {
      --padding-top: 6px;
      --padding-end: 6px;
      --padding-bottom: 6px;
      --padding-start: 6px;
      --icon-font-size: 36px;
      margin-inline-start: 6px;
    }
    /* Shows the arrow, also while the page is opening. Ionic's own rule needs a header directly inside the page. */
    :host-context(:is(.can-go-back, .ion-page-invisible)) ion-back-button {
      display: block;
    }
    /* The title stands next to the buttons, not centred over them. */
    :host ::ng-deep ion-title {
      position: static;
      padding: 0 var(--app-space-2);
      font: var(--app-type-section);
      text-align: start;
      color: var(--ion-color-secondary);
    }
    button {
      min-height: var(--app-touch);
      margin-right: 12px;
      padding: 0;
      border: 0;
      background: none;
    }
  `,
})
export class HeaderComponent {
  /** May hold markup. */
  readonly heading = input<string>();
  readonly showsBalance = input(false);
  readonly isOverPicture = input(false, { transform: booleanAttribute });

  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly utils = inject(UtilsService);
  protected readonly isScreenBlocked = inject(ScreenBlockService).isBlocked;
  protected readonly backIcon = computed(() =>
    this.isOverPicture() ? CommonIconsUrls.BACK_BUTTON_SQUARE : CommonIconsUrls.ARROW_BACK_DARK,
  );
  /** Whether the heading can be in this bar. Only on iOS, where the large title moves here when it is scrolled away. */
  protected readonly isTitleHere = isPlatform('ios');

  /** Opens the wallet. After adding credits, the member returns to their unfinished booking, or to Home. */
  protected navigateToWalletPage(): void {
    const { url } = this.router;
    const redirectUrl =
      this.router.parseUrl(url).queryParamMap.get('redirectUrl') ??
      this.utils.constructRedirectUrl(url);
    void this.pages.navigateForward('/account/wallet/tavlo', { queryParams: { redirectUrl } });
  }
}
