import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  type OnInit,
  ViewEncapsulation,
} from '@angular/core';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../icon/icon.component';
import { AccordionGroupComponent } from './accordion-group.component';

let count = 0;

/**
 * An item that opens on a tap on its header:
 *
 *     <app-accordion><span header>Question</span><p content>Answer</p></app-accordion>
 *
 * An icon inside the header turns when the item opens, if it has the class `accordion-toggle`.
 */
@Component({
  selector: 'app-accordion',
  changeDetection: ChangeDetectionStrategy.OnPush,
  encapsulation: ViewEncapsulation.None,
  imports: [IconComponent],
  template: `
    <button
      #header
      type="button"
      class="accordion-header"
      [id]="id + '-header'"
      [attr.aria-expanded]="isOpen()"
      [attr.aria-controls]="id"
      (click)="toggle(header)"
    >
      <span><ng-content select="[header]" /></span>
      @if (showToggleIcon()) {
        <app-icon class="accordion-toggle" [src]="toggleIcon()" aria-hidden="true" />
      }
    </button>
    <div
      class="accordion-body"
      role="region"
      [id]="id"
      [attr.aria-labelledby]="id + '-header'"
      [inert]="!isOpen()"
    >
      <div><ng-content select="[content]" /></div>
    </div>
  `,
  styleUrl: './accordion.component.css',
  host: { '[class.open]': 'isOpen()' },
})
export class AccordionComponent implements OnInit {
  readonly showToggleIcon = input(true);
  readonly isOpenAtFirst = input(false);
  readonly toggleIcon = input<string>(CommonIconsUrls.CHEVRON_DOWN_DARK);

  private readonly injector = inject(Injector);
  private readonly group = inject(AccordionGroupComponent);
  protected readonly id = `accordion-${(count += 1)}`;
  protected readonly isOpen = computed(() => this.group.isOpen(this));

  ngOnInit(): void {
    if (this.isOpenAtFirst()) {
      this.group.toggle(this);
    }
  }

  /** Opens or closes the item. Scrolls the page, so that the header stays in place when an item above it closes. */
  protected async toggle(header: HTMLElement): Promise<void> {
    const topOf = () => header.getBoundingClientRect().top;
    const before = topOf();
    this.group.toggle(this);
    const scroller = await header.closest('ion-content')?.getScrollElement();
    afterNextRender(
      () => {
        if (scroller) {
          // Switch off the browser's own scroll anchoring, because it would keep another element in place.
          scroller.style.overflowAnchor = 'none';
          scroller.scrollTop += topOf() - before;
        }
      },
      { injector: this.injector },
    );
  }
}
