import { inject, Injectable } from '@angular/core';
import { from, type Observable } from 'rxjs';

import { StorageKeys } from '../core/constants/storage-keys';
import { StorageService } from '../core/device/storage.service';
import { AppStateService } from '../core/session/app-state.service';
import { UserService } from '../core/session/user.service';

export type RecentSearchKey =
  typeof StorageKeys.recentSearchWorkspace | typeof StorageKeys.recentSearchLocation;

/** A workspace or place that was chosen in a search. A place from the map service has no `_id`. */
export interface RecentSearchItem {
  _id?: string;
  place_id?: string;
  /** The member who chose it. Undefined for a guest. */
  memberId?: string;
}

const VERSION = 'V1';
const COUNT = 5;

const idOf = ({ _id, place_id }: RecentSearchItem) => _id ?? place_id;

/** Stores what was chosen in searches. Members who share a phone do not see each other's choices. */
@Injectable({ providedIn: 'root' })
export class RecentSearchService {
  private readonly storage = inject(StorageService);
  private readonly appState = inject(AppStateService);
  private readonly users = inject(UserService);

  constructor() {
    for (const key of [StorageKeys.recentSearchWorkspace, StorageKeys.recentSearchLocation]) {
      void this.read(key).then((items) => {
        this.mirror(key, items);
      });
    }
  }

  getRecentSearch<T extends RecentSearchItem>(key: RecentSearchKey): Observable<T[]> {
    return from(this.read<T>(key));
  }

  /** Adds a choice, unless it is already in the list. The choices of other members are kept. */
  async setRecentSearch(key: RecentSearchKey, item: RecentSearchItem): Promise<void> {
    const earlier = await this.readAll(key);
    if (!this.ownOf(earlier).some((one) => idOf(one) === idOf(item))) {
      const memberId = this.users.getUserValue()?._id;
      const picks = [{ ...item, memberId }, ...earlier];
      const oldest = picks.filter((one) => one.memberId === memberId)[COUNT];
      const kept = picks.filter((one) => one !== oldest);
      void this.storage.setVersionedItem(key, VERSION, kept);
      this.mirror(key, this.ownOf(kept));
    }
  }

  cleanOutdatedRecentSearches(key: RecentSearchKey): void {
    void this.storage.removeItem(key);
    this.appState.updateAppState({ [key]: undefined });
  }

  private async read<T extends RecentSearchItem>(key: RecentSearchKey): Promise<T[]> {
    return this.ownOf(await this.readAll<T>(key));
  }

  private async readAll<T extends RecentSearchItem>(key: RecentSearchKey): Promise<T[]> {
    const items = await this.storage.getVersionedItem<T[]>(key, VERSION);
    return Array.isArray(items) ? items : [];
  }

  private ownOf<T extends RecentSearchItem>(items: T[]): T[] {
    const memberId = this.users.getUserValue()?._id;
    return items.filter((item) => !item.memberId || item.memberId === memberId).slice(0, COUNT);
  }

  /** Copies the list to the app state, which is sent with every error report. */
  private mirror(key: RecentSearchKey, data: RecentSearchItem[]): void {
    this.appState.updateAppState({ [key]: { version: VERSION, data } });
  }
}
