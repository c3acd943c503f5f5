import { DestroyRef, inject, signal } from '@angular/core';
import { finalize, type Observable, type Observer, Subscription } from 'rxjs';

/** The load behind a page: a newer one drops the older, and `isLoading` follows the newest. */
export class LatestRequest {
  private readonly loading = signal(true);
  readonly isLoading = this.loading.asReadonly();
  private running = Subscription.EMPTY;

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.running.unsubscribe();
    });
  }

  send<T>(call: Observable<T>, listener: Partial<Observer<T>>): void {
    this.running.unsubscribe();
    this.loading.set(true);
    this.running = call
      .pipe(
        finalize(() => {
          this.loading.set(false);
        }),
      )
      .subscribe(listener);
  }
}
