import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import type { Workspace } from '../catalogue/workspace.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GlobalService } from '../core/common/global.service';
import { DOUBLE_TAP_TIME } from '../core/constants/double-tap';
import type { ProductType } from '../core/constants/product-type';
import { ShortlistUpdateSource, WorkspaceShortlistService } from './workspace-shortlist.service';

interface ShortlistEntry {
  workspace: Workspace;
  product: ProductType;
  /** Only for meeting rooms. Each room size has its own heart. */
  capacity?: number;
}

/** The heart of one workspace. It changes when the server has saved a tap, even if the tap was on another page. */
@Injectable()
export class ShortlistToggle {
  private readonly shortlist = inject(WorkspaceShortlistService);
  private readonly analytics = inject(AnalyticsService);
  private readonly global = inject(GlobalService);
  private readonly destroyRef = inject(DestroyRef);

  private entry?: ShortlistEntry;
  private readonly isFilled = signal(false);
  readonly isOn = this.isFilled.asReadonly();
  /** The time of the last change, from `performance.now()`, because the phone's clock can be corrected at any time. */
  private changedAt = -DOUBLE_TAP_TIME;

  constructor() {
    this.shortlist.hearts$.pipe(takeUntilDestroyed()).subscribe(({ key, isOn }) => {
      // Check the key, even after a tap on this heart: a refreshed list may show another workspace here.
      if (this.entry && key === keyOf(this.entry)) {
        this.changedAt = performance.now();
        this.isFilled.set(isOn);
      }
    });
  }

  /** Takes the heart from a workspace's record, unless the record was requested (`askedAt`) before the last change. */
  setEntry(entry: ShortlistEntry, askedAt = performance.now() - DOUBLE_TAP_TIME): void {
    if (this.entry && keyOf(entry) !== keyOf(this.entry)) {
      this.changedAt = -DOUBLE_TAP_TIME;
    }
    this.entry = entry;
    if (askedAt > this.changedAt) {
      this.isFilled.set(entry.workspace.isFavouritedWorkspace ?? false);
    }
  }

  /** Adds the workspace to the shortlist or removes it. With a `name`, reports an added workspace to analytics. */
  toggle(name?: string, onRemoved?: () => void): void {
    const { entry } = this;
    // Ignore the second tap of a double tap, because it would undo the first.
    if (!entry?.workspace._id || performance.now() - this.changedAt < DOUBLE_TAP_TIME) {
      return;
    }
    const { workspace, product, capacity } = entry;
    const inventoryParams = capacity ? { capacity } : undefined;
    const wasOn = this.isOn();
    const change = wasOn
      ? this.shortlist.removeWorkspaceFromShortlist(workspace._id, product, inventoryParams)
      : this.shortlist.addWorkspaceToShortlist(workspace._id, product, inventoryParams);
    // The call continues even if the card disappears, because the member still wants the change.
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
          // The card or page is gone, for example because the lists loaded again after a guest's sign-in. Their data
          // may lack this heart, so load the lists once more.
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
      // No message here: the service has already shown one, or the sign-in page opens.
      error: () => undefined,
    });
  }
}

function keyOf({ workspace, product, capacity }: ShortlistEntry): string {
  return [workspace._id, product, capacity].join();
}
