import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { IconComponent } from '../../ui/icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../../ui/link-with-icon/link-with-icon.component';

/** One line about a booking, for example where or when it is. */
export interface BookingFact {
  icon: string;
  text: string;
  /** Shown in grey after `text`. */
  more?: string;
  /** Shown below `text`, each on its own line. */
  notes?: readonly string[];
  /** A name for the line, read out by screen readers. */
  name?: string;
  hasDetails?: boolean;
}

/** Lists the facts of a booking, for example where and when it is. */
@Component({
  selector: 'app-booking-facts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LinkWithIconComponent],
  template: `
    @for (fact of facts(); track $index) {
      <div [attr.role]="fact.name ? 'group' : null" [attr.aria-label]="fact.name">
        <app-icon [src]="fact.icon" aria-hidden="true" />
        <p>
          <strong>{{ fact.text }}</strong>
          @if (fact.more) {
            <span>{{ fact.more }}</span>
          }
          @for (note of fact.notes; track $index) {
            <small>{{ note }}</small>
          }
        </p>
        @if (fact.hasDetails) {
          <app-link-with-icon [config]="link" (linkClick)="detailsClick.emit(fact)" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--app-space-2);
      font: var(--app-type-body);
    }
    app-icon {
      flex: none;
      align-self: flex-start;
      margin-top: 1px;
      font-size: 1.25rem;
      color: var(--app-ink-2);
    }
    p {
      flex: 1;
      margin: 0;
    }
    strong {
      font-weight: 500;
    }
    span {
      margin-left: 4px;
      font-weight: 500;
      color: var(--app-ink-2);
    }
    small {
      display: block;
      font: var(--app-type-small);
      color: var(--app-ink-2);
    }
    app-link-with-icon {
      margin-left: auto;
    }
  `,
})
export class BookingFactsComponent {
  readonly facts = input.required<readonly BookingFact[]>();
  readonly detailsClick = output<BookingFact>();

  protected readonly link: LinkWithIconConfig = {
    data: { text: 'View Details' },
    config: {
      hideIcon: true,
      fontWeight: FontWeight.BOLD,
      size: UiSize.SMALL,
      color: ThemeColor.PRIMARY,
    },
  };
}
