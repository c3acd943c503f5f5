/*
 * Loads the liked workspaces for the selected products and loads them again when the selection or
 * the shortlist changes. The selection signal drives both the request and the wording of the empty
 * state. Replies pass through the shortlist service into a paged list that holds a single page.
 * Changes made on this page are announced to the rest of the app once, when the page is destroyed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';

import type { Workspace } from '../../catalogue/workspace.model';
import { ListState, PagedList } from '../../core/api/paged-list';
import { dataOf } from '../../core/api/reply';
import { countEvents, whenShown } from '../../core/api/when-shown';
import { ProductType } from '../../core/constants/product-type';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import type { NullStateConfig } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import { PagedListComponent } from '../../ui/paged-list/paged-list.component';
import { ProductTypeSelectionCheckboxComponent } from '../../ui/product-checkboxes/product-type-selection-checkbox.component';
import { WorkspaceCardShimmerComponent } from '../components/workspace-card-shimmer.component';
import { WorkspaceCardComponent } from '../components/workspace-card.component';
import { ShortlistErrorMessages } from '../listing-error-messages';
import { ShortlistUpdateSource, WorkspaceShortlistService } from '../workspace-shortlist.service';

/** The workspaces that the member liked. */
@Component({
  selector: 'app-shortlisted-workspaces',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    PageComponent,
    PagedListComponent,
    ProductTypeSelectionCheckboxComponent,
    WorkspaceCardComponent,
    WorkspaceCardShimmerComponent,
  ],
  templateUrl: './shortlisted-workspaces.page.html',
  styleUrl: './shortlisted-workspaces.page.css',
})
export default class ShortlistedWorkspacesComponent {
  private readonly shortlist = inject(WorkspaceShortlistService);
  private readonly pages = inject(NavController);

  protected readonly homeButton = getFooterButtonConfig({ label: 'Go Back to Home' });
  protected readonly states = ListState;
  /**
   * Both products are selected at the start, so the first request asks for desks and meeting rooms
   * together.
   */
  protected readonly selectedProducts = signal<ProductType[]>([
    ProductType.INDIVIDUAL,
    ProductType.MEETING_ROOM,
  ]);
  /** The server sends the whole list at once, not page by page. */
  protected readonly list = new PagedList<Workspace, [ProductType[]]>((_pageNo, products) =>
    dataOf(this.shortlist.getShortlistedWorkspaces(products)).pipe(
      map(({ workspaces }) => ({ items: workspaces, next: null })),
    ),
  );
  protected readonly problem = ShortlistErrorMessages.listFetch;
  /**
   * Only the first two selected products matter. Two of them give "workspaces", a lone
   * MEETING_ROOM gives "meeting rooms", and everything else, an empty selection included, gives
   * "desks".
   */
  protected readonly noWorkspaces = computed<NullStateConfig>(() => {
    const [product, second] = this.selectedProducts();
    const what = second
      ? 'workspaces'
      : product === ProductType.MEETING_ROOM
        ? 'meeting rooms'
        : 'desks';
    return {
      imageUrl: 'assets/images/no-result-found.svg',
      heading: `You have not shortlisted any ${what}.`,
    };
  });
  /**
   * Read when the page is destroyed, so a visit without changes stays silent.
   */
  protected hasWorkspaceShortlistStatusChanged = false;

  constructor() {
    // Two sources lead to a reload: the selected products, and a count of shortlist updates and
    // heart events. The count matters because a heart tapped on another page leaves the selection
    // as it was.
    whenShown(
      this.selectedProducts,
      (products) => {
        this.list.load(products);
      },
      {
        changes: countEvents(
          this.shortlist.getWorkspaceShortlistStatusUpdateSub(),
          this.shortlist.hearts$,
        ),
      },
    );
    // However many hearts were tapped, listeners get one update. It names this page as the source,
    // so that they can tell it from updates made elsewhere.
    inject(DestroyRef).onDestroy(() => {
      if (this.hasWorkspaceShortlistStatusChanged) {
        this.shortlist.workspaceShortlistStatusUpdated(ShortlistUpdateSource.SHORTLIST_PAGE);
      }
    });
  }

  /** Identifies an entry, because a workspace can be in the list several times: for desks and for each room size. */
  protected keyOf({ _id, productType, meetingroominventories: rooms }: Workspace): string {
    // Missing parts become empty text, so a room entry gives "w1 MEETING_ROOM 4" and a desk
    // without rooms gives "w1 INDIVIDUAL " with a space at the end. Only the first room counts, so
    // two entries that differ in later rooms alone would share a key.
    return `${_id} ${productType ?? ''} ${rooms?.[0]?.capacity ?? ''}`;
  }

  protected handleNullStateClick(): void {
    void this.pages.navigateForward('/tabs/feed');
  }
}
