import { DestroyRef, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';

import type { Workspace } from '../catalogue/workspace.model';
import { AnalyticsService } from '../core/analytics/analytics.service';
import type { ProductType } from '../core/constants/product-type';
import {
  type InventoryParams,
  ShortlistUpdateSource,
  WorkspaceShortlistService,
} from './workspace-shortlist.service';

interface ShortlistTarget {
  workspace: Workspace;
  product: ProductType;
  /** As the event of a card carries it; a workspace's own page sends none. */
  name?: string;
  inventoryParams?: InventoryParams;
}

/** The heart of one workspace; it changes when the server has agreed. */
@Injectable()
export class ShortlistToggle {
  private readonly shortlist = inject(WorkspaceShortlistService);
  private readonly analytics = inject(AnalyticsService);
  private readonly destroyRef = inject(DestroyRef);

  private readonly workspace = signal<Workspace | null>(null);
  /** Starts again with each new record. */
  readonly isOn = linkedSignal(() => this.workspace()?.isFavouritedWorkspace ?? false);
  private changedAt = 0;

  /** A record that was asked for before the last tap doesn't know of it. */
  follow(workspace: Workspace, askedAt = Date.now()): void {
    const isFavouritedWorkspace =
      askedAt <= this.changedAt ? untracked(this.isOn) : workspace.isFavouritedWorkspace;
    this.workspace.set({ ...workspace, isFavouritedWorkspace });
  }

  toggle(target: ShortlistTarget, onRemoved?: () => void): void {
    const { workspace, product, inventoryParams } = target;
    const wasOn = this.isOn();
    const change = wasOn
      ? this.shortlist.removeWorkspaceFromShortlist(workspace._id, product, inventoryParams)
      : this.shortlist.addWorkspaceToShortlist(workspace._id, product, inventoryParams);
    // A member who leaves at once still wants the heart: the call runs on without its card.
    change.subscribe({
      next: ({ success }) => {
        if (!success) {
          return;
        }
        // A list read again in the meantime may show another workspace in this place.
        if (this.workspace()?._id === workspace._id) {
          this.changedAt = Date.now();
          this.isOn.set(!wasOn);
        }
        if (this.destroyRef.destroyed) {
          // A guest's sign-in has the lists read again, perhaps too early for this heart.
          this.shortlist.workspaceShortlistStatusUpdated(ShortlistUpdateSource.WORKSPACE_LIST);
        }
        if (wasOn) {
          if (!this.destroyRef.destroyed) {
            onRemoved?.();
          }
        } else if (target.name !== undefined) {
          this.analytics.track('WORKSPACE_SHORTLISTED', {
            product,
            workspaceslug: workspace.slug,
            workspacename: target.name,
            workspaceid: workspace._id,
          });
        }
      },
      // The member has read its toast.
      error: () => undefined,
    });
  }
}
