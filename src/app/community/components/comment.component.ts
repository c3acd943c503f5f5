import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import { AvatarShape, UiSize } from '../../core/constants/ui';
import { timeFromNow } from '../../core/time/date-format';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import type { CommunityComment } from '../community.model';
import { personLine } from './person.component';

@Component({
  selector: 'app-comment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AvatarComponent],
  template: `
    <app-avatar [config]="avatar()" />
    <div>
      <header>
        <strong class="author">{{ config().user?.name }}</strong>
        <time>{{ timeFromToday() }}</time>
      </header>
      @if (line(); as line) {
        <p class="author line">{{ line }}</p>
      }
      <p>{{ config().comment?.content }}</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--app-space-2);
    }
    app-avatar {
      flex: none;
      width: 36px;
      height: 36px;
    }
    div {
      flex: 1;
      min-width: 0;
      padding: var(--app-space-2) var(--app-space-3);
      border-radius: var(--app-corner-read);
      background: var(--app-floor);
      font: var(--app-type-body);
    }
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      column-gap: var(--app-space-2);
    }
    strong {
      flex: 1 1 5rem;
      min-width: 0;
      /* Names in Indian scripts have signs below the line. */
      overflow: clip visible;
      text-overflow: ellipsis;
      font-weight: 600;
      white-space: nowrap;
    }
    time,
    .line {
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    p {
      margin: var(--app-space-1) 0 0;
      overflow-wrap: anywhere;
      white-space: pre-wrap;
      unicode-bidi: plaintext;
    }
    .line {
      margin: 0;
    }
  `,
})
export class CommentComponent {
  readonly config = input.required<CommunityComment>();

  protected readonly avatar = computed(() => {
    const { image, name } = this.config().user ?? {};
    return { url: image?.url ?? '', name, shape: AvatarShape.SQUARE, size: UiSize.DEFAULT };
  });
  protected readonly line = computed(() => personLine(this.config().user));
  protected readonly timeFromToday = computed(() => timeFromNow(this.config().comment?.date ?? ''));
}
