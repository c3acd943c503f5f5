import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular';
import { BehaviorSubject, combineLatest, type Observable, Subject } from 'rxjs';

import { CommonService } from '../common/common.service';
import { GlobalService } from '../common/global.service';
import { logWarning } from '../errors/console';
import { SelectedLocationService } from '../location/selected-location.service';
import { AppStateService } from '../session/app-state.service';
import { constructDeeplinkingUrl, normalizeQueryParams } from './deep-link';
import type { NavigationData } from './navigation-data.model';

/** Leads push messages, in-app messages and opened links to their pages, each once the session stands. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly common = inject(CommonService);
  private readonly global = inject(GlobalService);
  private readonly locations = inject(SelectedLocationService);
  private readonly pages = inject(NavController);

  private readonly notificationPageChange = new Subject<NavigationData>();
  /** The latest page to open; none once it was opened. */
  private readonly navigationData = new BehaviorSubject<NavigationData | null>(null);

  constructor() {
    combineLatest([
      inject(AppStateService).getIsAppSessionInitialized(),
      this.navigationData,
    ]).subscribe(([isInitialized, data]) => {
      if (isInitialized && data) {
        this.navigationData.next(null);
        void this.pages.navigateForward(data.url, { queryParams: data.queryParams });
      }
    });
  }

  setNotificationPageChangeData(data: NavigationData): void {
    this.notificationPageChange.next(data);
  }

  getNotificationPageChangeData(): Observable<NavigationData> {
    return this.notificationPageChange.asObservable();
  }

  setNotificationDataAndRedirect(data: NavigationData): Promise<void> {
    return this.redirectToPage(data);
  }

  async setDeeplinkingDataAndRedirect(link: string | undefined): Promise<void> {
    if (!link) {
      logWarning('No url found inside set and redirect data for deep-linking');
      return;
    }
    const parsed = this.common.getUrlParsedObj(link);
    if (parsed) {
      await this.redirectToPage(constructDeeplinkingUrl(parsed));
    }
  }

  /** Switches the city first, when the page belongs to one. */
  async redirectToPage({ city, ...data }: NavigationData): Promise<void> {
    if (city) {
      try {
        await this.locations.setSelectedCity({ ...data, city });
      } catch (refusal) {
        const message = refusal instanceof Error ? refusal.message : String(refusal ?? '');
        // Empty when the member has read a toast already.
        if (message) {
          await this.global.presentToast(message, false);
        }
        return;
      }
    }
    this.navigationData.next({
      url: data.url,
      queryParams: normalizeQueryParams(data.queryParams),
    });
  }
}
