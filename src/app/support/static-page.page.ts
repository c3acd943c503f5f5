import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import { ButtonExpand } from '../core/constants/ui';
import { BrowserService } from '../core/device/browser.service';
import { IMAGE_URL_BASE } from '../core/device/image-cdn-settings';
import { HeaderComponent } from '../ui/header/header.component';
import { NullStateComponent } from '../ui/null-state/null-state.component';
import { StaticPageErrorType, StaticPageMessageType } from './static-page';
import { StaticPageErrorMessages } from './support-error-messages';

interface PageMessage {
  type?: string;
  data?: { url?: string; isExternal?: boolean };
}

/** Shows a web page inside the app. It can be any website, so it is shown in a restricted frame. */
@Component({
  selector: 'app-static-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HeaderComponent, IonContent, IonHeader, NullStateComponent],
  template: `
    <ion-header class="ion-no-border"><app-header /></ion-header>
    <ion-content [scrollY]="false">
      <h1 class="only-said">Web page</h1>
      @if (frameUrl(); as url) {
        <iframe
          #frame
          allowfullscreen
          sandbox="allow-scripts allow-same-origin allow-forms allow-popups"
          title="Web page"
          [src]="url"
          [class.shown]="isLoaded()"
        ></iframe>
      }
      @if (problem(); as problem) {
        <app-null-state [config]="problem.nullState" (nullStateBtnClick)="problem.goOn()" />
      } @else if (!isLoaded()) {
        <div class="stack skeleton" aria-busy="true">
          <i style="height: 148px"></i><i></i><i style="width: 80%"></i><i style="width: 70%"></i>
          <i style="height: 96px"></i><i></i><i style="width: 80%"></i><i style="width: 70%"></i>
        </div>
      }
    </ion-content>
  `,
  styles: `
    iframe {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      border: 0;
      visibility: hidden;
    }
    .shown {
      visibility: visible;
    }
    app-null-state {
      box-sizing: border-box;
      padding: 15vh var(--app-space-4) 0;
    }
  `,
  host: { '(window:message)': 'receive($event)' },
})
export default class StaticPageComponent {
  private readonly browser = inject(BrowserService);
  private readonly pages = inject(NavController);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');

  /** The address may come from a push message, so only `http` and `https` addresses are accepted. */
  private readonly webPageUrl = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(map((query) => webAddress(query.get('url')))),
    { initialValue: null },
  );
  private readonly reloads = signal(0);
  protected readonly frameUrl = computed(() => {
    this.reloads();
    const url = this.webPageUrl();
    return url && this.sanitizer.bypassSecurityTrustResourceUrl(url);
  });
  /** The address of the loaded page, without its anchor: the page does not report a jump to an anchor. */
  private readonly loadedPage = signal<string | null | undefined>(null);
  protected readonly isLoaded = computed(() => this.loadedPage() === this.pageAddress());
  private readonly pageAddress = computed(() => this.webPageUrl()?.split('#')[0]);
  private readonly error = signal<StaticPageErrorType | null>(null);
  protected readonly problem = computed(() => {
    const error = this.error();
    if (!error) {
      return null;
    }
    const isUnreachable = error === StaticPageErrorType.UNREACHABLE_WEBSITE && this.webPageUrl();
    return {
      nullState: {
        imageUrl: `${IMAGE_URL_BASE}app/common/page-load-error.svg`,
        heading: StaticPageErrorMessages.UNREACHABLE_WEBSITE,
        buttonConfig: {
          label: isUnreachable ? 'Retry' : 'Go to Feed',
          expand: ButtonExpand.BLOCK,
        },
      },
      goOn: () => {
        if (isUnreachable) {
          this.reloads.update((count) => count + 1);
        } else {
          void this.pages.navigateForward('/tabs/feed');
        }
      },
    };
  });

  constructor() {
    effect((onCleanup) => {
      this.reloads();
      const url = this.webPageUrl();
      untracked(() => {
        if (this.isLoaded()) {
          return;
        }
        // `url` is empty if the query contains no web address, and null until the query was read.
        this.error.set(url === '' ? StaticPageErrorType.UNREACHABLE_WEBSITE : null);
        if (url) {
          // Do not use `HttpClient` here: it would send the member's token to this website.
          const check = new AbortController();
          onCleanup(() => {
            check.abort();
          });
          fetch(url, { mode: 'no-cors', credentials: 'omit', signal: check.signal }).catch(() => {
            if (!check.signal.aborted && !this.isLoaded()) {
              this.error.set(StaticPageErrorType.UNREACHABLE_WEBSITE);
            }
          });
        }
      });
    });
  }

  protected receive({ source, data }: MessageEvent<PageMessage | null>): void {
    const frame = this.frame()?.nativeElement;
    if (!source || source !== frame?.contentWindow) {
      return;
    }
    if (data?.type === StaticPageMessageType.PAGE_LOADED) {
      this.error.set(null);
      this.loadedPage.set(this.pageAddress());
    } else if (data?.type === StaticPageMessageType.REDIRECTION && frame.offsetParent) {
      // Without an `offsetParent`, this page is hidden under another one, which the member has opened since.
      void this.follow(data.data ?? {});
    }
  }

  private async follow({
    url = '',
    isExternal,
  }: {
    url?: string;
    isExternal?: boolean;
  }): Promise<void> {
    if (isExternal) {
      const address = webAddress(url);
      if (address) {
        await this.browser.open({ url: address, windowName: '_system' });
      }
      return;
    }
    try {
      // This throws an error if the navigation fails, but not if a second tap cancels it.
      await this.pages.navigateForward(url);
    } catch {
      this.loadedPage.set(null);
      this.error.set(StaticPageErrorType.APP_NAVIGATION_FAIL);
    }
  }
}

function webAddress(text: string | null): string {
  const url = text && URL.canParse(text) ? new URL(text) : null;
  return url && ['http:', 'https:'].includes(url.protocol) ? url.href : '';
}
