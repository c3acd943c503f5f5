import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import type { Workspace } from '../catalogue/workspace.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { LONGEST_PAUSE } from '../core/common/double-tap';
import { GlobalService } from '../core/common/global.service';
import type { ProductType } from '../core/constants/product-type';
import { ShortlistUpdateSource, WorkspaceShortlistService } from './workspace-shortlist.service';

interface ShortlistEntry {
  workspace: Workspace;
  product: ProductType;
  /** A meeting room is kept by its size. */
  capacity?: number;
}

/** The heart of one workspace; it changes when the server has agreed, wherever it was tapped. */
@Injectable()
export class ShortlistToggle {
  private readonly shortlist = inject(WorkspaceShortlistService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly destroyRef = inject(DestroyRef);

  private entry?: ShortlistEntry;
  private readonly isFilled = signal(false);
  readonly isOn = this.isFilled.asReadonly();
  /** By the clock that nobody sets right meanwhile. */
  private changedAt = -LONGEST_PAUSE;

  constructor() {
    this.shortlist.hearts$.pipe(takeUntilDestroyed()).subscribe(({ key, isOn }) => {
      // A list read again in the meantime may show another workspace in this place.
      if (this.entry && key === keyOf(this.entry)) {
        this.changedAt = performance.now();
        this.isFilled.set(isOn);
      }
    });
  }

  /** A record that was asked for before the last tap, or comes in the same moment, doesn't know of it. */
  follow(entry: ShortlistEntry, askedAt = performance.now() - LONGEST_PAUSE): void {
    if (this.entry && keyOf(entry) !== keyOf(this.entry)) {
      this.changedAt = -LONGEST_PAUSE;
    }
    this.entry = entry;
    if (askedAt > this.changedAt) {
      this.isFilled.set(entry.workspace.isFavouritedWorkspace ?? false);
    }
  }

  /** The event of a card carries the name; a workspace's own page sends none. */
  toggle(name?: string, onRemoved?: () => void): void {
    const { entry } = this;
    // The second of a double tap would take back what the first has done.
    if (!entry?.workspace._id || performance.now() - this.changedAt < LONGEST_PAUSE) {
      return;
    }
    const { workspace, product, capacity } = entry;
    const inventoryParams = capacity ? { capacity } : undefined;
    const wasOn = this.isOn();
    const change = wasOn
      ? this.shortlist.removeWorkspaceFromShortlist(workspace._id, product, inventoryParams)
      : this.shortlist.addWorkspaceToShortlist(workspace._id, product, inventoryParams);
    // A member who leaves at once still wants the heart: the call runs on without its card.
    change.subscribe({
      next: ({ success, reason }) => {
        if (!success) {
          if (reason) {
            void this.global.presentToast(reason);
          }
          return;
        }
        this.shortlist.hearts$.next({ key: keyOf(entry), isOn: !wasOn });
        if (this.destroyRef.destroyed) {
          // A guest's sign-in has the lists read again, perhaps too early for this heart.
          this.shortlist.workspaceShortlistStatusUpdated(ShortlistUpdateSource.WORKSPACE_LIST);
        }
        if (wasOn) {
          if (!this.destroyRef.destroyed) {
            onRemoved?.();
          }
        } else if (name !== undefined) {
          this.analytics.track('WORKSPACE_SHORTLISTED', {
            product,
            workspaceslug: workspace.slug,
            workspacename: name,
            workspaceid: workspace._id,
          });
        }
      },
      // The member has read its toast.
      error: () => undefined,
    });
  }
}

function keyOf({ workspace, product, capacity }: ShortlistEntry): string {
  return [workspace._id, product, capacity].join();
}
