import { Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';

/** The latest value each writer reported, by its key; goes with every error report. */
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

  /** Taps on push messages and app links wait for this. */
  getIsAppSessionInitialized(): Observable<boolean> {
    return this.isAppSessionInitialized.asObservable();
  }

  setIsAppSessionInitialized(isInitialized: boolean): void {
    this.isAppSessionInitialized.next(isInitialized);
  }
}
