import { ChangeDetectionStrategy, Component } from '@angular/core';

import { AvatarShape, UiSize } from '../../../core/constants/ui';
import { AvatarComponent } from '../../avatar/avatar.component';
import { ExpandableContentComponent } from '../../expandable-content/expandable-content.component';
import { IconInfoPopoverTriggerComponent } from '../../info-popover/icon-info-popover-trigger.component';
import { NullStateComponent } from '../../null-state/null-state.component';
import { SpinnerComponent } from '../../spinner/spinner.component';
import { DemoFrameComponent } from '../demo-frame.component';

@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AvatarComponent,
    DemoFrameComponent,
    ExpandableContentComponent,
    IconInfoPopoverTriggerComponent,
    NullStateComponent,
    SpinnerComponent,
  ],
  template: `
    <app-demo-frame title="People and empty places">
      <div class="row">
        @for (size of sizes; track size) {
          <app-avatar [config]="{ size, name: 'Ananya Rao', shape: shapes.CIRCLE }" />
          <app-avatar [config]="{ size, name: 'Dev Menon', shape: shapes.SQUARE }" />
        }
        <app-spinner />
        <app-icon-info-popover-trigger
          [config]="{ popoverConfig: { config: { content: 'Credits never expire.' } } }"
        />
      </div>
      <app-expandable-content [text]="post" limit="120" isPlainText />
      <app-null-state
        [config]="{
          heading: 'No Bookings',
          description: 'You don’t have any bookings. Try booking a workspace near you.',
          buttonConfig: { label: 'Book a workspace near you' },
        }"
      />
    </app-demo-frame>
  `,
  styles: `
    .row {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-2);
    }
    app-avatar {
      width: var(--app-touch);
      height: var(--app-touch);
    }
  `,
})
export default class PeopleDemo {
  protected readonly sizes = Object.values(UiSize);
  protected readonly shapes = AvatarShape;
  protected readonly post =
    'Anyone for #coffee at Banyan Works? Details at https://example.com or write to ananya@example.com. ' +
    'We meet on the terrace. Bring a friend. The first round is on the house, the second on whoever comes last.';
}
