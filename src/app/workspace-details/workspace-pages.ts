import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { withSelectedDate } from '../catalogue/with-selected-date';
import type { Workspace } from '../catalogue/workspace.model';

/**
 * The pages of workspaces that lie on each other. The framework brings an address that is still open back as
 * it was left and drops what lay above it, so a workspace that is chosen again gets an address of its own.
 */
@Injectable({ providedIn: 'root' })
export class WorkspacePages {
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly openSlugs: string[] = [];

  /** Gives what to do when the page closes. */
  add(slug: string): () => void {
    this.openSlugs.push(slug);
    return () => {
      this.openSlugs.splice(this.openSlugs.indexOf(slug), 1);
    };
  }

  /** From the page of another one, for the same day; the next page opens with what the card knows. */
  open(address: string, workspace: Workspace): void {
    const visits = this.openSlugs.filter((slug) => slug === workspace.slug).length;
    const { selectedDate } = this.router.parseUrl(this.router.url).queryParams as {
      selectedDate?: string;
    };
    const [path = '', query] = withSelectedDate(address, selectedDate).split('?');
    if (this.router.url.split(/[;?]/)[0] === path) {
      // The second of two taps, while the page slides in.
      return;
    }
    const ownPath = visits ? `${path};visit=${visits + 1}` : path;
    void this.pages.navigateForward(query ? `${ownPath}?${query}` : ownPath, {
      state: { workspace },
    });
  }
}
