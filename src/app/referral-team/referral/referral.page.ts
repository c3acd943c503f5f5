import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { distinctUntilChanged, map, startWith, switchMap } from 'rxjs';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { openedAgain } from '../../core/common/opened-again';
import type { ReferralDetail } from '../../core/referral/referral.model';
import { ReferralService } from '../../core/referral/referral.service';
import { HeaderComponent } from '../../ui/header/header.component';
import { SecondaryHeaderComponent } from '../../ui/header/secondary-header.component';
import { LoadingComponent } from '../../ui/refresh-overlay/loading.component';
import { TabsComponent } from '../../ui/tab-strip/tabs.component';
import { ReferralInvitesListDetailComponent } from './referral-invites.component';
import { ReferralProgramDetailComponent } from './referral-program.component';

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
    HeaderComponent,
    IonContent,
    IonHeader,
    LoadingComponent,
    ReferralInvitesListDetailComponent,
    ReferralProgramDetailComponent,
    SecondaryHeaderComponent,
    TabsComponent,
  ],
  template: `
    <ion-header class="ion-no-border">
      <app-header />
      <app-secondary-header [config]="header" />
      <app-tabs [tabsData]="tabs()" (selectedTab)="show($event)" />
    </ion-header>
    <ion-content>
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
    </ion-content>
  `,
  styles: `
    ion-header {
      background: var(--app-card);
    }
    /* In large type both tabs are in sight, one below the other. */
    app-tabs {
      flex-wrap: wrap;
      padding: 0 var(--app-space-4);
      border-bottom: 1px solid var(--app-line);
    }
    ion-content {
      --background: var(--app-floor);
      --padding-top: var(--app-space-4);
      --padding-bottom: var(--app-space-6);
      --padding-start: var(--app-space-4);
      --padding-end: var(--app-space-4);
    }
    [hidden] {
      display: none;
    }
  `,
})
export default class ReferralPageComponent {
  private readonly referrals = inject(ReferralService);
  protected readonly request = new LatestRequest();

  protected readonly header = { title: 'Refer & Earn' };
  protected readonly panes = ReferralTabPane;
  protected readonly pane = signal<ReferralTabPane>(ReferralTabPane.REFERRAL_PROGRAM);
  /** Each tab loads when it is first shown, and stays. */
  protected readonly seen = signal<readonly ReferralTabPane[]>([]);
  protected readonly program = signal<ReferralDetail | null>(null);
  protected readonly tabs = computed(() =>
    [
      { label: 'Referral Program', value: ReferralTabPane.REFERRAL_PROGRAM },
      { label: 'My Referrals', value: ReferralTabPane.MY_REFERRALS },
    ].map((tab) => ({ ...tab, selected: tab.value === this.pane() })),
  );

  constructor() {
    const openings = openedAgain().pipe(startWith(null));
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((query) => query.get('tabpane')),
        // Coming back to the page tells it again.
        distinctUntilChanged(),
        switchMap((wanted) => openings.pipe(map(() => wanted))),
        takeUntilDestroyed(),
      )
      .subscribe((wanted) => {
        this.show(
          wanted === ReferralTabPane.MY_REFERRALS
            ? ReferralTabPane.MY_REFERRALS
            : ReferralTabPane.REFERRAL_PROGRAM,
        );
      });
  }

  protected show(pane: ReferralTabPane): void {
    this.pane.set(pane);
    if (this.seen().includes(pane)) {
      return;
    }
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
