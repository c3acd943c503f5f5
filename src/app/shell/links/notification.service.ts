import { inject, Injectable, Injector } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, combineLatest, type Observable, Subject } from 'rxjs';

import { GlobalService } from '../../core/common/global.service';
import { closeOverlays } from '../../core/common/overlays';
import { endOf, runningNavigation } from '../../core/common/running-navigation';
import { ScreenHoldService } from '../../core/common/screen-hold.service';
import { logWarning } from '../../core/errors/console';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { AppStateService } from '../../core/session/app-state.service';
import type { NavigationData } from '../../core/location/navigation-data.model';

/** Leads push messages, in-app messages and opened links to their pages, each once the session stands. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly injector = inject(Injector);
  private readonly global = inject(GlobalService);
  private readonly locations = inject(SelectedLocationService);
  private readonly pages = inject(NavController);
  private readonly screen = inject(ScreenHoldService);

  private readonly notificationPageChange = new Subject<NavigationData>();
  /** The latest page asked for; none once it is followed. */
  private readonly navigationData = new BehaviorSubject<NavigationData | null>(null);

  constructor() {
    combineLatest([
      inject(AppStateService).getIsAppSessionInitialized(),
      this.navigationData,
    ]).subscribe(([isInitialized, data]) => {
      if (isInitialized && data) {
        this.navigationData.next(null);
        void this.follow(data);
      }
    });
  }

  setNotificationPageChangeData(data: NavigationData): void {
    this.notificationPageChange.next(data);
  }

  getNotificationPageChangeData(): Observable<NavigationData> {
    return this.notificationPageChange.asObservable();
  }

  setNotificationDataAndRedirect(data: NavigationData): void {
    this.redirectToPage(data);
  }

  async setDeeplinkingDataAndRedirect(link: string | undefined): Promise<void> {
    if (!link) {
      logWarning('No url found inside set and redirect data for deep-linking');
      return;
    }
    const { CommonService } = await import('../../core/common/common.service');
    const { constructDeeplinkingUrl } = await import('./deep-link');
    const parsed = this.injector.get(CommonService).getUrlParsedObj(link);
    if (parsed) {
      this.redirectToPage(constructDeeplinkingUrl(parsed));
    }
  }

  /** Waits for the session before it asks for anything: a call without one would sign the member out. */
  redirectToPage(data: NavigationData): void {
    this.navigationData.next(data);
  }

  private async follow(data: NavigationData): Promise<void> {
    const { isPage, normalizeQueryParams } = await import('./deep-link');
    if (this.screen.isHeld()) {
      // What is being saved may end on a page of its own, which would take the place of this one.
      await endOf(this.screen.isHeld, this.injector);
    }
    if (isPage(data.url) && (await this.switchCity(data))) {
      await closeOverlays();
      // A session begins with Home on its way. A page opened meanwhile would take its place, and Back would
      // leave the app.
      await runningNavigation(this.injector);
      await this.pages.navigateForward(data.url, {
        queryParams: normalizeQueryParams(data.queryParams),
      });
    }
  }

  /** Whether the page may open; otherwise the member has read why not. */
  private async switchCity(data: NavigationData): Promise<boolean> {
    if (!data.city) {
      return true;
    }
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
