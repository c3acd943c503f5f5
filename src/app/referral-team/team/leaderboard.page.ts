import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf, Refusal } from '../../core/api/reply';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { AvatarShape, UiSize } from '../../core/constants/ui';
import { leaveOnce } from '../../core/navigation/leave-once';
import { BookingMemberType } from '../../reservations/booking-member-type';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { IconComponent } from '../../ui/icon/icon.component';
import { PageComponent } from '../../ui/page/page.component';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { LeaderboardErrorMessages } from '../team-error-messages';
import { TeamTavloService } from './team-tavlo.service';
import type { TeamLeaderboard } from './team.model';

/** Shows who in the member's company has booked most often. */
@Component({
  selector: 'app-team-tavlo-leaderboard',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AvatarComponent, ButtonComponent, IconComponent, LoadingComponent, PageComponent],
  templateUrl: './leaderboard.page.html',
  styleUrl: './leaderboard.page.css',
})
export default class TeamTavloLeaderboardComponent {
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  protected readonly request = new LatestRequest();
  protected readonly problem = LeaderboardErrorMessages.leaderboardDataFetch;

  protected readonly trophy = CommonIconsUrls.TROPHY;
  protected readonly homeBtnConfig = getFooterButtonConfig({ label: 'Go Back to Home' });
  protected readonly board = signal<TeamLeaderboard | null>(null);
  protected readonly people = computed(() =>
    (this.board()?.corporateUsers ?? [])
      .toSorted((a, b) => a.rank - b.rank)
      .map(({ rank, name, type, user, reservationData }) => ({
        rank,
        name,
        isSelfUser: type === BookingMemberType.SELF,
        avatarConfig: {
          url: user?.image?.url,
          name,
          shape: AvatarShape.CIRCLE,
          size: UiSize.SMALL,
        },
        count: reservationData?.count ?? 0,
        workspace: reservationData?.mostReservedWorkspace?.name ?? '-',
        buildingName: reservationData?.mostReservedWorkspace?.buildingName,
      })),
  );
  protected readonly toppers = computed(() => this.people().slice(0, 3));

  constructor() {
    const analytics = inject(AnalyticsService);
    const leave = leaveOnce();
    const start = Date.now();
    analytics.track('LEADERBOARD_PAGE_VIEWED');
    inject(DestroyRef).onDestroy(() => {
      analytics.track('LEADERBOARD_PAGE_EXIT', { timeDurationInMs: Date.now() - start });
    });
    const call = inject(TeamTavloService).fetchTeamTavloLeaderBoard();
    this.request.send(dataOf(call, this.problem), {
      next: (board) => {
        this.board.set(board);
      },
      error: (failure: unknown) => {
        if (failure instanceof Refusal) {
          void this.global.presentToast(failure.message, true);
          leave();
        }
      },
    });
  }

  protected handleHomeBtnClickEvent(): void {
    void this.pages.navigateForward('/tabs/feed');
  }
}
