import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, from, map, type Observable, switchMap } from 'rxjs';

import { StorageKeys } from '../constants/storage-keys';
import { StorageService } from '../device/storage.service';

@Injectable({ providedIn: 'root' })
export class AuthTokenService {
  private readonly storage = inject(StorageService);
  private readonly token = new BehaviorSubject<string | null>(null);
  /** Counts the changes of the token, so that a slow read of the store does not bring back an old token. */
  private changes = 0;

  setAuthTokenInStorageAndMemory(token: string): void {
    this.changes++;
    this.token.next(token);
    void this.storage.setItem(StorageKeys.appAccessToken, token);
  }

  getAuthToken(): Observable<string | null> {
    if (this.token.value) {
      return this.token.asObservable();
    }
    const changesBefore = this.changes;
    // Fail if the store does not open: null would mean "no session" and sign the member out.
    return from(this.storage.init()).pipe(
      switchMap(() => this.storage.getItem<string>(StorageKeys.appAccessToken)),
      map((stored) => {
        if (this.changes === changesBefore && stored) {
          this.token.next(stored);
        }
        return this.token.value;
      }),
    );
  }

  isCurrent(token: string | null): boolean {
    return token !== null && this.token.value === token;
  }

  removeAuthTokenFromStorageAndMemory(): void {
    this.changes++;
    this.token.next(null);
    void this.storage.removeItem(StorageKeys.appAccessToken);
  }
}
