import { inject, Injectable, Injector } from '@angular/core';
import { isPlatform } from '@ionic/core/components';
import { NavController } from '@ionic/angular/nav-controller';

import { environment } from '../../../settings/environment';
import { isOnPhone } from '../device/phone-shell';
import { returnTo } from '../navigation/leave-once';

type QueryValue = string | number | boolean;

/** The pages of a booking that is not complete yet, for example because it waits for a payment. */
const BOOKING = /^\/(tavlo|meeting-room)\/book\/(?!success\/)/;

@Injectable({ providedIn: 'root' })
export class UtilsService {
  private readonly injector = inject(Injector);
  private readonly pages = inject(NavController);

  isRealMobileDevice(): boolean {
    return isOnPhone();
  }

  isIos(): boolean {
    return isPlatform('ios');
  }

  isAndroid(): boolean {
    return isPlatform('android');
  }

  async getAppVersion(): Promise<string> {
    if (!this.isRealMobileDevice()) {
      return environment.version;
    }
    const { App } = await import('@capacitor/app');
    return (await App.getInfo()).version;
  }

  /** Dismisses the topmost modal, or the one with this `id`. Does nothing if no modal is open. */
  async closeModalDialog(data?: unknown, role?: string, id?: string): Promise<void> {
    const { modalController } = await import('../overlays/modal-controller');
    const modals = modalController(this.injector);
    if (await modals.getTop()) {
      await modals.dismiss(data, role, id);
    }
  }

  /** Encodes an address, so that it can be one value in the query of another address. */
  constructRedirectUrl(path: string, params: Record<string, QueryValue> = {}): string {
    const query = Object.entries(params).map(([name, value]) => `${name}=${value}`);
    return encodeURIComponent(query.length ? `${path}?${query.join('&')}` : path);
  }

  /** Opens the address if it is a page of a booking, otherwise Home. Back does not return to the current page. */
  async navigateToRedirectUrlWithFallback(address: string | null | undefined): Promise<void> {
    const target = address && decodeRedirect(address);
    // Links and messages may contain any address, so open only pages of a booking.
    const isOpen =
      target && BOOKING.test(target) && (await returnTo(this.pages, target).catch(() => false));
    if (!isOpen) {
      await returnTo(this.pages, '/tabs/feed');
    }
  }

  /** Returns a text such as "Desks, Meeting Rooms & Virtual Office". */
  joinWithAmpersand(items: readonly string[]): string {
    const last = items.at(-1) ?? '';
    return items.length > 1 ? `${items.slice(0, -1).join(', ')} & ${last}` : last;
  }
}

/** In app links, the address may be encoded twice. */
function decodeRedirect(address: string): string | undefined {
  try {
    const once = decodeURIComponent(address);
    return once.startsWith('%2F') ? decodeURIComponent(once) : once;
  } catch {
    return undefined;
  }
}
