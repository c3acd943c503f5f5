/*
 * Hosts the two referral tabs and decides which one is visible. The tabpane query parameter and
 * taps on the tab strip both end in show, which sets the current pane and, on a first visit,
 * records it as seen. Being seen creates the invitations component, which then loads its own data,
 * or sends the request for the programme. After that a pane is only hidden and shown again, so its
 * data and state survive a change of tab.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { distinctUntilChanged, map, startWith, switchMap } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { watchLinksToThisPage } from '../../core/navigation/watch-links-to-this-page';
import type { ReferralDetail } from '../../core/referral/referral.model';
import { ReferralService } from '../../core/referral/referral.service';
import { PageComponent } from '../../ui/page/page.component';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { TabsComponent } from '../../ui/tab-strip/tabs.component';
import { ReferralInvitesListDetailComponent } from './referral-invites.component';
import { ReferralProgramDetailComponent } from './referral-program.component';

/**
 * The values double as the accepted values of the tabpane query parameter, so renaming one breaks
 * links that carry it.
 */
const ReferralTabPane = {
  REFERRAL_PROGRAM: 'REFERRAL_PROGRAM',
  MY_REFERRALS: 'MY_REFERRALS',
} as const;
type ReferralTabPane = (typeof ReferralTabPane)[keyof typeof ReferralTabPane];

/** Refer & Earn: the programme, and the member's own invitations. */
@Component({
  selector: 'app-referral',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    LoadingComponent,
    PageComponent,
    ReferralInvitesListDetailComponent,
    ReferralProgramDetailComponent,
    TabsComponent,
  ],
  template: `
    <app-page heading="Refer &amp; Earn">
      <app-tabs [tabsData]="tabs()" (selectedTab)="show($event)" />
      <div class="body">
        @if (seen().includes(panes.MY_REFERRALS)) {
          <app-referral-invites-list-detail [hidden]="pane() !== panes.MY_REFERRALS" />
        }
        <div [hidden]="pane() !== panes.REFERRAL_PROGRAM">
          @if (program(); as program) {
            <app-referral-program-detail [program]="program" />
          } @else {
            <app-loading [request]="request">
              <i style="height: 180px"></i>
              <i style="height: 44px"></i>
              <i style="height: 112px"></i>
              <i style="height: 112px"></i>
            </app-loading>
          }
        </div>
      </div>
    </app-page>
  `,
  styles: `
    /* With large text, the tabs stand one below the other, so that both can be seen. */
    app-tabs {
      flex-wrap: wrap;
    }
    .body {
      padding: var(--app-space-4) var(--app-space-4) var(--app-space-6);
    }
    [hidden] {
      display: none;
    }
  `,
})
export default class ReferralPageComponent {
  private readonly referrals = inject(ReferralService);
  protected readonly request = new LatestRequest();

  protected readonly panes = ReferralTabPane;
  protected readonly pane = signal<ReferralTabPane>(ReferralTabPane.REFERRAL_PROGRAM);
  /** The tabs that were opened so far. Each one loads when it is first opened, and then stays. */
  protected readonly seen = signal<readonly ReferralTabPane[]>([]);
  protected readonly program = signal<ReferralDetail | null>(null);
  /**
   * Rebuilt whenever pane changes, so exactly one tab is marked as selected. With MY_REFERRALS as
   * the pane, the first entry gets false and the second true.
   */
  protected readonly tabs = computed(() =>
    [
      { label: 'Referral Program', value: ReferralTabPane.REFERRAL_PROGRAM },
      { label: 'My Referrals', value: ReferralTabPane.MY_REFERRALS },
    ].map((tab) => ({ ...tab, selected: tab.value === this.pane() })),
  );

  constructor() {
    // The leading null makes each new query take effect at once, without waiting for a link. Each
    // later emission sends the same wanted tab again, which brings the member back to it after a
    // change of tab by hand.
    const openings = watchLinksToThisPage().pipe(startWith(null));
    // The order of the operators matters: distinctUntilChanged placed after switchMap would also
    // swallow those repeats for a link. Both inject and takeUntilDestroyed without an argument
    // need an injection context, so this chain has to be built in the constructor.
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((query) => query.get('tabpane')),
        // When the member comes back, the router emits the same query again. Do not change the tab then.
        distinctUntilChanged(),
        switchMap((wanted) => openings.pipe(map(() => wanted))),
        takeUntilDestroyed(),
      )
      .subscribe((wanted) => {
        // A missing or unknown tabpane value falls back to the programme, so text from the URL
        // never reaches the pane signal unchecked.
        this.show(
          wanted === ReferralTabPane.MY_REFERRALS
            ? ReferralTabPane.MY_REFERRALS
            : ReferralTabPane.REFERRAL_PROGRAM,
        );
      });
  }

  protected show(pane: ReferralTabPane): void {
    // Set before the early return below, because a tab that was already seen must still become
    // visible.
    this.pane.set(pane);
    if (this.seen().includes(pane)) {
      return;
    }
    // Recorded before the request goes out, so a second call for the same pane does not send
    // another one. For MY_REFERRALS this update is all that is needed: the template then creates
    // the component, whose constructor starts loading.
    this.seen.update((seen) => [...seen, pane]);
    if (pane === ReferralTabPane.REFERRAL_PROGRAM) {
      this.request.send(dataOf(this.referrals.getReferralDetail()), {
        next: (program) => {
          this.program.set(program);
        },
      });
    }
  }
}
