import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { AvatarShape, UiSize } from '../../core/constants/ui';
import {
  type ReferralInvitation,
  ReferralInvitationStatus,
} from '../../core/referral/referral.model';
import { formatDate } from '../../core/time/date-format';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { IconComponent } from '../../ui/icon/icon.component';

/** Shows which steps an invited friend has taken, and the credits that the member has earned. */
@Component({
  selector: 'app-referral-invitation-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AvatarComponent, IconComponent],
  template: `
    @let friend = invitation();
    <header>
      <app-avatar [config]="avatar()" [class.nameless]="!friend.user?.name" />
      <p>
        <strong>{{ friend.user?.name }}</strong>
        <small>
          Earnings: <app-icon [src]="icons.BOLT_CIRCLE" aria-hidden="true" />
          {{ friend.referrerUserRewards?.credits ?? 0 }} credits
        </small>
      </p>
      <button
        type="button"
        [attr.aria-expanded]="isExpandView()"
        [attr.aria-label]="'Steps of ' + (friend.user?.name ?? 'this friend')"
        (click)="isExpandView.set(!isExpandView())"
      >
        <app-icon
          [src]="isExpandView() ? icons.CHEVRON_UP : icons.CHEVRON_DOWN"
          aria-hidden="true"
        />
      </button>
    </header>
    <ol>
      @for (step of steps(); track $index) {
        <li [class.done]="step.date" [class.current]="step.isCurrent">
          {{ step.label }}
          @if (step.isCurrent) {
            <small>{{ step.details }}</small>
          }
        </li>
      }
      @if (!isExpandView() && !status()?.isCompleted) {
        <li aria-hidden="true"></li>
      }
    </ol>
    @if (status(); as status) {
      <p class="status" [class.completed]="status.isCompleted">
        @if (status.isCompleted) {
          <app-icon [src]="icons.SUCCESS" aria-hidden="true" />
        }
        {{ status.label }}
      </p>
    }
  `,
  styleUrl: './referral-invitation-card.component.css',
  host: { class: 'raised' },
})
export class ReferralInvitationCardComponent {
  readonly invitation = input.required<ReferralInvitation>();

  protected readonly isExpandView = signal(false);
  protected readonly icons = CommonIconsUrls;
  protected readonly avatar = computed(() => {
    const { name, image } = this.invitation().user ?? {};
    return { url: image?.src, name, shape: AvatarShape.CIRCLE, size: UiSize.DEFAULT };
  });
  private readonly allSteps = computed(() => {
    const steps = this.invitation().steps ?? [];
    // If no step is active, the last completed one is the current one.
    const current =
      steps.find(({ isActive }) => isActive) ??
      steps.findLast(({ completedAt }) => completedAt) ??
      steps[0];
    return steps.map((step) => {
      const date = step.completedAt ? formatDate(step.completedAt, 'DD MMM, YY') : '';
      return {
        label: step.label,
        date,
        details: [step.subLabel, date].filter(Boolean).join(' • '),
        isCurrent: step === current,
      };
    });
  });
  protected readonly steps = computed(() =>
    this.allSteps().filter(({ isCurrent }) => isCurrent || this.isExpandView()),
  );
  protected readonly status = computed(() => {
    const { status } = this.invitation();
    const isCompleted = status?.type === ReferralInvitationStatus.COMPLETED;
    return isCompleted || status?.type === ReferralInvitationStatus.ONGOING
      ? { isCompleted, label: status.data?.label }
      : null;
  });
}
