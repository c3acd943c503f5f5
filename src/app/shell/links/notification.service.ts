import { effect, inject, Injectable, Injector, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonService } from '../../core/common/common.service';
import { GlobalService } from '../../core/common/global.service';
import { closeOverlays } from '../../core/common/overlays';
import { runningNavigation } from '../../core/common/running-navigation';
import { ScreenHoldService } from '../../core/common/screen-hold.service';
import { logWarning } from '../../core/errors/console';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { AppStateService } from '../../core/session/app-state.service';
import type { NavigationData } from '../../core/location/navigation-data.model';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { constructDeeplinkingUrl, isPage, normalizeQueryParams } from './deep-link';

/** Leads push messages, in-app messages and opened links to their pages, each once the session stands. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly injector = inject(Injector);
  private readonly common = inject(CommonService);
  private readonly global = inject(GlobalService);
  private readonly locations = inject(SelectedLocationService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);

  /** The latest page asked for; none once it is followed. */
  private readonly navigationData = signal<NavigationData | null>(null);
  /** How often the member had chosen a place when it was asked for. */
  private choicesBefore = 0;

  constructor() {
    const hasSession = toSignal(inject(AppStateService).getIsAppSessionInitialized());
    const screen = inject(ScreenHoldService);
    const statusModal = inject(GenericStatusModalService);
    effect(() => {
      const data = this.navigationData();
      // What is being saved may end on a page of its own, or with news that must be read.
      const isBusy = screen.isHeld() || statusModal.genericStatusModalConfig;
      if (data && hasSession() && !isBusy) {
        this.navigationData.set(null);
        void this.follow(data);
      }
    });
  }

  setDeeplinkingDataAndRedirect(link: string | undefined): void {
    if (!link) {
      logWarning('No url found inside set and redirect data for deep-linking');
      return;
    }
    const parsed = this.common.getUrlParsedObj(link);
    if (parsed) {
      this.redirectToPage(constructDeeplinkingUrl(parsed));
    }
  }

  /** Waits for the session before it asks for anything: a call without one would sign the member out. */
  redirectToPage(data: NavigationData): void {
    this.choicesBefore = this.locations.countChoices();
    this.navigationData.set(data);
  }

  private async follow({ city, ...page }: NavigationData): Promise<void> {
    if (!isPage(page.url)) {
      return;
    }
    // A city chosen since then stays.
    if (city && this.locations.countChoices() === this.choicesBefore) {
      if (await this.switchCity({ city, ...page })) {
        // Meanwhile the member may have begun to save something, or tapped another message.
        this.navigationData.update((newer) => newer ?? page);
      }
      return;
    }
    await closeOverlays();
    // A session begins with Home on its way. A page opened meanwhile would take its place, and Back would
    // leave the app.
    await runningNavigation(this.injector);
    await this.pages.navigateForward(page.url, {
      queryParams: normalizeQueryParams(page.queryParams),
      // A sign-in beneath would be shown again for the next one, and the pages above it would go.
      replaceUrl: this.router.url.startsWith('/auth/'),
    });
  }

  /** Whether the page may open; otherwise the member has read why not. */
  private async switchCity(data: NavigationData): Promise<boolean> {
    try {
      return await this.locations.setSelectedCity(data);
    } catch (refusal) {
      const message = refusal instanceof Error ? refusal.message : refusal;
      if (typeof message === 'string' && message) {
        await this.global.presentToast(message, false);
      }
      return false;
    }
  }
}
