import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { withSelectedDate } from '../catalogue/with-selected-date';
import type { Workspace } from '../catalogue/workspace.model';

/**
 * Opens the page of a workspace from the page of another workspace. If the member has opened the same workspace before
 * and can still go back to it, the new page gets a different address: otherwise the app would go back to the old page.
 */
@Injectable({ providedIn: 'root' })
export class WorkspacePages {
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly openSlugs: string[] = [];

  /** Remembers that a page is open. Returns a function to call when it closes. */
  add(slug: string): () => void {
    this.openSlugs.push(slug);
    return () => {
      this.openSlugs.splice(this.openSlugs.indexOf(slug), 1);
    };
  }

  /** Opens the page with the date of the current page. It shows the card's record until the server answers. */
  open(address: string, workspace: Workspace): void {
    const visits = this.openSlugs.filter((slug) => slug === workspace.slug).length;
    const { selectedDate } = this.router.parseUrl(this.router.url).queryParams as {
      selectedDate?: string;
    };
    const [path = '', query] = withSelectedDate(address, selectedDate).split('?');
    if (this.router.url.split(/[;?]/)[0] === path) {
      // This is the second tap of a double tap: the page is already opening.
      return;
    }
    const ownPath = visits ? `${path};visit=${visits + 1}` : path;
    void this.pages.navigateForward(query ? `${ownPath}?${query}` : ownPath, {
      state: { workspace },
    });
  }
}
