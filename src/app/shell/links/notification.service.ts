import { effect, inject, Injectable, Injector, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonService } from '../../core/common/common.service';
import { GlobalService } from '../../core/common/global.service';
import { closeOverlays } from '../../core/overlays/overlays';
import { waitForNavigation } from '../../core/navigation/wait-for-navigation';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { logWarning } from '../../core/errors/console';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { AppStateService } from '../../core/session/app-state.service';
import type { NavigationData } from '../../core/location/navigation-data.model';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { constructDeeplinkingUrl, isPage, normalizeQueryParams } from './deep-link';

/** Opens the pages to which push messages, in-app messages and links lead. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly injector = inject(Injector);
  private readonly common = inject(CommonService);
  private readonly global = inject(GlobalService);
  private readonly locations = inject(SelectedLocationService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);

  /** The page to open next. A newer request replaces it. */
  private readonly navigationData = signal<NavigationData | null>(null);
  /** The result of `countChoices` when the page was requested. A higher result later means that a place was chosen. */
  private choicesBefore = 0;

  constructor() {
    const hasSession = toSignal(inject(AppStateService).getIsAppSessionInitialized());
    const screen = inject(ScreenBlockService);
    const statusModal = inject(GenericStatusModalService);
    effect(() => {
      const data = this.navigationData();
      // Wait while something is being saved: it may end with another page, or with a message that the member must read.
      const isBusy = screen.isBlocked() || statusModal.genericStatusModalConfig;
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

  /** Opens the page, but waits until there is a session and a city, and while something is being saved. */
  redirectToPage(data: NavigationData): void {
    this.choicesBefore = this.locations.countChoices();
    this.navigationData.set(data);
  }

  private async follow({ city, ...page }: NavigationData): Promise<void> {
    if (!isPage(page.url)) {
      return;
    }
    // Keep the city if one was chosen after the page was requested.
    if (city && this.locations.countChoices() === this.choicesBefore) {
      if (await this.switchCity({ city, ...page })) {
        // Request the page again, so that it waits if something is being saved now. A newer request wins.
        this.navigationData.update((newer) => newer ?? page);
      }
      return;
    }
    await closeOverlays();
    // If Home is still opening, wait for it, so that Back leads from the new page to Home.
    await waitForNavigation(this.injector);
    await this.pages.navigateForward(page.url, {
      queryParams: normalizeQueryParams(page.queryParams),
      // Replace the sign-in page. If it stayed, the next sign-in would return to it and close all pages above it.
      replaceUrl: this.router.url.startsWith('/auth/'),
    });
  }

  /** Selects the city of the page. Returns false if that fails, and shows the reason if there is one. */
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
