import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { catchError, filter, of, switchMap } from 'rxjs';

import { MeetingRoomWorkspaceListService } from '../../catalogue/meeting-room-workspace-list.service';
import type { NearbySpaceSuggestions } from '../../catalogue/workspace-replies.model';
import type { Workspace } from '../../catalogue/workspace.model';
import { isGoodReply } from '../../core/api/reply';
import { WorkspacePages } from '../workspace-pages';
import { MeetingRoomWorkspaceCardSmallComponent } from './meeting-room-workspace-card-small.component';
import { SuggestionTabsComponent } from './suggestion-tabs.component';
import { TavloWorkspaceCardSmallComponent } from './tavlo-workspace-card-small.component';
import { WorkspaceRowComponent } from './workspace-row.component';

export interface SimilarMeetingRoomWorkspacesConfig {
  workspaceSlug: string;
  capacity: number;
}

/** Shows nearby meeting rooms and nearby desks. */
@Component({
  selector: 'app-similar-meeting-room-workspaces',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    MeetingRoomWorkspaceCardSmallComponent,
    SuggestionTabsComponent,
    TavloWorkspaceCardSmallComponent,
    WorkspaceRowComponent,
  ],
  template: `
    @if (rooms(); as groups) {
      <h2>Similar Meeting Rooms</h2>
      <app-suggestion-tabs [groups]="groups">
        <ng-template let-workspace>
          <app-meeting-room-workspace-card-small
            [config]="{ workspace }"
            (cardClickEvent)="openRoom($event)"
          />
        </ng-template>
      </app-suggestion-tabs>
    }
    @if (desks(); as desks) {
      <h2>{{ desks.label }}</h2>
      <app-workspace-row>
        @for (workspace of desks.spaces; track workspace._id) {
          <app-tavlo-workspace-card-small
            [config]="{ workspace }"
            (cardClickEvent)="openDesk($event)"
          />
        }
      </app-workspace-row>
    }
  `,
  styleUrl: './similar-workspaces.css',
})
export class SimilarMeetingRoomWorkspacesComponent {
  readonly config = input.required<SimilarMeetingRoomWorkspacesConfig>();

  private readonly meetingRooms = inject(MeetingRoomWorkspaceListService);
  private readonly pages = inject(WorkspacePages);

  private readonly suggestions = signal<NearbySpaceSuggestions | null>(null);
  protected readonly rooms = computed(() => {
    const groups = this.suggestions()?.suggestedSpaces ?? {};
    return Object.keys(groups).length ? groups : null;
  });
  protected readonly desks = computed(() => {
    const desks = this.suggestions()?.deskSuggestion;
    return desks?.spaces?.length ? desks : null;
  });

  constructor() {
    toObservable(this.config)
      .pipe(
        filter(({ workspaceSlug }) => Boolean(workspaceSlug)),
        switchMap(({ workspaceSlug, capacity }) =>
          // No message here: the service has already shown one, or the sign-in page opens.
          this.meetingRooms
            .getNearbySpaceSuggestions(workspaceSlug, capacity)
            .pipe(catchError(() => of(null))),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((reply) => {
        this.suggestions.set(isGoodReply(reply) ? reply.data : null);
      });
  }

  /** Opens the page of a workspace. Without `redirectUrl`, that page first asks for the room size. */
  protected openRoom(workspace: Workspace): void {
    const [room] = workspace.meetingroominventories ?? [];
    this.pages.open(room?.redirectUrl ?? `/meeting-room/${workspace.slug}`, workspace);
  }

  protected openDesk(workspace: Workspace): void {
    this.pages.open(`/tavlo/workspaces/details/${workspace.slug}`, workspace);
  }
}
