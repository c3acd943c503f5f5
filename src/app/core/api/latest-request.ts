import { computed, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable, type Observer, Subscription, tap } from 'rxjs';

import { type Failure, failureOf } from '../errors/connection-lost';
import { replyOf } from './reply';
import { StaleNotice } from './stale-notice';
import { pageEvent, tryAgainWhenBack } from './try-again';

/**
 * The load behind a page: a newer one drops the older, `isLoading` follows the newest, and one that failed is
 * tried again by itself. `app-loading` shows its skeleton, and "Retry" when it fails. Nobody waits for it on a page
 * that lies beneath others: what it has to say, or where it leads, would come over the page on top.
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

  /** While an earlier answer `isShown`, `app-loading` is gone: a message tells that it could not be read again. */
  constructor(private readonly isShown: () => unknown = () => false) {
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
    this.notice.renew();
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
          // After the end of a session, or when a service has told the member of a failure itself.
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
          if (this.isShown()) {
            void this.notice.give(this.failed);
          }
        },
      });
  }
}
