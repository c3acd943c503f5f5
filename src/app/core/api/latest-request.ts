import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable, type Observer, Subscription, tap } from 'rxjs';

import { type Failure, failureOf } from '../errors/connection-lost';
import { replyOf } from './reply';
import { StaleNotice } from './stale-notice';
import { pageEvent, tryAgainWhenBack } from './try-again';

/**
 * Loads data for a page or sheet. A new request cancels the one before. A failed request is sent again when the member
 * or the connection comes back. `app-loading` can show a skeleton while a request runs, and "Retry" after a failure.
 * When the member leaves the page, the request stops until they return: its messages would otherwise appear over
 * another page.
 */
export class LatestRequest {
  private readonly loading = signal(true);
  readonly isLoading = this.loading.asReadonly();
  private readonly failed = signal<Failure | null>(null);
  readonly failure = this.failed.asReadonly();
  private readonly interrupted = signal<Failure | null>(null);
  private running = Subscription.EMPTY;
  private sendAgain: () => void = () => undefined;
  private readonly notice = new StaleNotice();

  /** If `hasOldData` returns true or the old data, `StaleNotice` reports a failed request. */
  constructor(private readonly hasOldData: () => unknown = () => false) {
    inject(DestroyRef).onDestroy(() => {
      this.running.unsubscribe();
    });
    tryAgainWhenBack(
      computed(() => this.interrupted() ?? this.failure()),
      () => {
        this.retry();
      },
    );
    pageEvent('ionViewWillLeave')
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        if (!this.running.closed) {
          this.running.unsubscribe();
          this.loading.set(true);
          this.interrupted.set(failureOf());
        }
      });
  }

  send<T>(call: Observable<T>, listener: Partial<Observer<T>> = {}): void {
    this.notice.reset();
    this.sendAgain = () => {
      this.ask(call, listener);
    };
    this.sendAgain();
  }

  retry(): void {
    this.sendAgain();
  }

  private ask<T>(call: Observable<T>, listener: Partial<Observer<T>>): void {
    this.running.unsubscribe();
    this.loading.set(true);
    this.failed.set(null);
    this.interrupted.set(null);
    let isAnswered = false;
    this.running = replyOf(call)
      .pipe(
        tap({
          next: () => {
            isAnswered = true;
          },
          // Without an answer, either the session has ended, or a service has already shown the failure to the member.
          complete: () => {
            if (!isAnswered) {
              this.failed.set(failureOf());
            }
          },
        }),
        finalize(() => {
          this.loading.set(false);
        }),
      )
      .subscribe({
        ...listener,
        error: (cause: unknown) => {
          this.failed.set(failureOf(cause));
          listener.error?.(cause);
          if (this.hasOldData()) {
            void this.notice.show(this.failed);
          }
        },
      });
  }
}
