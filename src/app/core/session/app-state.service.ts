import { Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';

/** The latest values that services have reported about the app, by key. They are added to error reports. */
export type AppState = Record<string, unknown>;

@Injectable({ providedIn: 'root' })
export class AppStateService {
  private readonly isAppSessionInitialized = new BehaviorSubject(false);
  private state: AppState = {};

  updateAppState(partial: AppState): void {
    this.state = { ...this.state, ...partial };
  }

  getAppStateSync(): AppState {
    return this.state;
  }

  /** Emits true when there is a session and a city. Tapped push messages and links wait for that. */
  getIsAppSessionInitialized(): Observable<boolean> {
    return this.isAppSessionInitialized.asObservable();
  }

  setIsAppSessionInitialized(isInitialized: boolean): void {
    this.isAppSessionInitialized.next(isInitialized);
  }
}
