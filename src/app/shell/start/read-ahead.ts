import type { DefaultExport, Routes } from '@angular/router';

import { inQuietMoment, waitingLast } from '../../core/common/quiet-moments';

/** Most taps on Home lead to a workspace: its page comes before all others. */
export function readNextPage(): void {
  inQuietMoment(() => {
    void import('../routes/tavlo.routes');
    void import('../../workspace-details/desks/desk-details.routes');
    void import('../../workspace-details/pages/tavlo-workspace-details.page');
  });
}

/** Reads the code of pages while nothing moves, so that no tap waits for it, nor the cards of the page on show. */
export function readAhead(routes: Routes): void {
  for (const { children, loadChildren, loadComponent } of routes) {
    readAhead(children ?? []);
    if (loadChildren) {
      inQuietMoment(() => {
        void (loadChildren() as Promise<DefaultExport<Routes>>).then((area) => {
          readAhead(area.default);
        });
      }, waitingLast);
    }
    if (loadComponent) {
      inQuietMoment(() => void loadComponent(), waitingLast);
    }
  }
}
