import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, distinctUntilChanged, filter, map, type Observable, skip } from 'rxjs';

import type { ProductType } from '../constants/product-type';
import { AppStateService } from './app-state.service';
import type { User } from './session.model';

/** Holds the data of the session for all areas. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly appState = inject(AppStateService);

  private readonly user$ = this.createAppStateSubject<User | null>('user', null);
  readonly user = toSignal(this.user$, { requireSync: true });
  /** The id of a member who has signed in after another one. Open pages then have to load that member's data. */
  readonly otherMemberId = toSignal(
    this.user$.pipe(
      map((user) => user?._id),
      filter(Boolean),
      distinctUntilChanged(),
      skip(1),
    ),
  );
  private readonly isAnonymous$ = this.createAppStateSubject('isAnonymous', true);
  readonly isAnonymous = toSignal(this.isAnonymous$, { requireSync: true });
  private readonly activeAccounts$ = this.createAppStateSubject<ProductType[]>(
    'activeAccounts',
    [],
  );
  readonly activeAccounts = toSignal(this.activeAccounts$, { requireSync: true });
  private readonly defaultAccount$ = this.createAppStateSubject<ProductType | null>(
    'defaultAccount',
    null,
  );
  readonly defaultAccount = toSignal(this.defaultAccount$, { requireSync: true });
  private readonly isIndividualWalletActivated$ = this.createAppStateSubject<boolean | null>(
    'isIndividualWalletActivated',
    null,
  );
  readonly isIndividualWalletActivated = toSignal(this.isIndividualWalletActivated$, {
    requireSync: true,
  });

  getUser(): Observable<User | null> {
    return this.user$.asObservable();
  }

  getUserValue(): User | null {
    return this.user$.value;
  }

  setUser(user: User | null): void {
    this.user$.next(user);
  }

  getIsAnonymous(): Observable<boolean> {
    return this.isAnonymous$.asObservable();
  }

  getIsAnonymousValue(): boolean {
    return this.isAnonymous$.value;
  }

  setIsAnonymous(isAnonymous: boolean): void {
    this.isAnonymous$.next(isAnonymous);
  }

  getActiveAccounts(): Observable<ProductType[]> {
    return this.activeAccounts$.asObservable();
  }

  setActiveAccounts(accounts: ProductType[] = []): void {
    this.activeAccounts$.next(accounts);
  }

  getDefaultAccount(): Observable<ProductType | null> {
    return this.defaultAccount$.asObservable();
  }

  setDefaultAccount(account: ProductType | null): void {
    this.defaultAccount$.next(account);
  }

  getIsIndividualWalletActivated(): Observable<boolean | null> {
    return this.isIndividualWalletActivated$.asObservable();
  }

  setIsIndividualWalletActivated(isActivated: boolean | null): void {
    this.isIndividualWalletActivated$.next(isActivated);
  }

  /** Creates a value that is also part of error reports. */
  private createAppStateSubject<T>(key: string, start: T): BehaviorSubject<T> {
    const subject = new BehaviorSubject(start);
    subject.subscribe((value) => {
      this.appState.updateAppState({ [key]: value });
    });
    return subject;
  }
}
