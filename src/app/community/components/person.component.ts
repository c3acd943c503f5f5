import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

import type { CommunityUser } from '../community.model';

/** Returns, for example, "Editor at Paper Boat Press", or only the part that is known. */
export const personLine = ({ designation, company }: Partial<CommunityUser> = {}): string =>
  [designation, company].filter(Boolean).join(' at ');

/** Shows a member's name, their work and, if given, the time of their post. */
@Component({
  selector: 'app-community-person',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <strong>{{ user()?.name }}</strong>
    @if (line(); as line) {
      <span>{{ line }}</span>
    }
    @if (time()) {
      <time>{{ time() }}</time>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-width: 0;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    strong,
    span {
      /* Names in Indian scripts have signs below the line. */
      overflow: clip visible;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    strong {
      font: var(--app-type-name);
      color: var(--app-ink);
    }
    time {
      color: var(--app-ink-3);
    }
  `,
})
export class PersonComponent {
  readonly user = input<Partial<CommunityUser>>();
  /** A text such as "5 minutes ago". */
  readonly time = input('');

  protected readonly line = computed(() => personLine(this.user()));
}
