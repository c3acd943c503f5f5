import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, filter, of, switchMap } from 'rxjs';

import type { NearbySpaceSuggestions } from '../../catalogue/workspace-replies.model';
import type { Workspace } from '../../catalogue/workspace.model';
import { WorkspaceService } from '../../catalogue/workspace.service';
import { isGoodReply } from '../../core/api/reply';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColorCodes } from '../../core/constants/ui';
import { UiFeedbackDirective } from '../../ui/feedback/ui-feedback.directive';
import { IconComponent } from '../../ui/icon/icon.component';
import { WorkspacePages } from '../workspace-pages';
import { SuggestionTabsComponent } from './suggestion-tabs.component';
import { TavloWorkspaceCardSmallComponent } from './tavlo-workspace-card-small.component';

type NearbyLocality = NonNullable<NearbySpaceSuggestions['localities']>[number];

/** Returns the query for the list of a locality. Its city's slug is the first part of `redirectUrl`. */
function localityQuery({ slug, redirectUrl }: NearbyLocality): {
  regionSlug: string;
  citySlug?: string;
} {
  const citySlug = redirectUrl?.split('/')[1];
  return { regionSlug: slug, ...(citySlug && { citySlug }) };
}

/** Shows nearby workspaces with desks, and links to the lists of nearby areas. */
@Component({
  selector: 'app-similar-tavlo-workspaces',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    SuggestionTabsComponent,
    TavloWorkspaceCardSmallComponent,
    UiFeedbackDirective,
  ],
  template: `
    @if (!hideSimilarWorkspace()) {
      <h2>Similar spaces</h2>
      @if (suggestions()?.suggestedSpaces; as groups) {
        <app-suggestion-tabs [groups]="groups">
          <ng-template let-workspace>
            <app-tavlo-workspace-card-small
              [config]="{ workspace }"
              (cardClickEvent)="open($event)"
            />
          </ng-template>
        </app-suggestion-tabs>
      }
      @if (localities().length) {
        <h2>Explore More Spaces In Nearby Areas</h2>
        @for (locality of localities(); track locality.slug) {
          <button
            type="button"
            appUiFeedback
            [feedbackColor]="feedbackColor"
            (click)="openListing(locality)"
          >
            <span>View Spaces in {{ locality.name }}</span>
            <app-icon [src]="arrowIcon" aria-hidden="true" />
          </button>
        }
      }
    }
  `,
  styleUrl: './similar-workspaces.css',
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--app-space-2);
      width: 100%;
      min-height: 48px;
      padding: 0;
      border: 0;
      border-bottom: 1px solid var(--app-line);
      background: none;
      font: var(--app-type-label);
      color: var(--ion-color-primary);
    }
    button:last-child {
      border: 0;
    }
    span {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    app-icon {
      flex: none;
      font-size: 1.25rem;
    }
  `,
})
export class SimilarTavloWorkspacesComponent {
  readonly workspaceSlug = input.required<string>();

  private readonly workspaces = inject(WorkspaceService);
  private readonly pages = inject(NavController);
  private readonly workspacePages = inject(WorkspacePages);

  protected readonly arrowIcon = CommonIconsUrls.ARROW_FORWARD_PRIMARY;
  protected readonly feedbackColor = ThemeColorCodes.PRIMARY;
  protected readonly suggestions = signal<NearbySpaceSuggestions | null>(null);
  protected readonly localities = computed(() => this.suggestions()?.localities ?? []);
  protected readonly hideSimilarWorkspace = signal(false);

  constructor() {
    toObservable(this.workspaceSlug)
      .pipe(
        filter(Boolean),
        switchMap((slug) =>
          // No message here: the service has already shown one, or the sign-in page opens.
          this.workspaces.getNearbySpaceSuggestions(slug).pipe(catchError(() => of(null))),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((reply) => {
        const found = isGoodReply(reply) ? reply.data : null;
        const hasSpaces = Object.keys(found?.suggestedSpaces ?? {}).length > 0;
        this.suggestions.set(hasSpaces ? found : null);
        this.hideSimilarWorkspace.set(!hasSpaces);
      });
  }

  protected open(workspace: Workspace): void {
    this.workspacePages.open(`/tavlo/workspaces/details/${workspace.slug}`, workspace);
  }

  protected openListing(locality: NearbyLocality): void {
    void this.pages.navigateForward('/tavlo/workspaces/list', {
      queryParams: localityQuery(locality),
    });
  }
}
