import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { IconComponent } from '../../ui/icon/icon.component';
import type { AccountMenuCategory } from '../account-menu';
import { MenuItemComponent } from './menu-item.component';

@Component({
  selector: 'app-menu-category',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MenuItemComponent],
  template: `
    @let section = config();
    <h2>
      {{ section.title }}
      @if (section.suffix) {
        <app-icon [src]="section.suffix" aria-hidden="true" />
      }
    </h2>
    <div class="raised">
      @for (entry of section.children; track entry.label) {
        <app-menu-item [config]="entry" />
      }
    </div>
  `,
  styles: `
    h2 {
      display: flex;
      align-items: center;
      gap: var(--app-space-1);
      margin: 0 0 var(--app-space-2);
      font: 600 0.75rem/1rem var(--app-font);
      color: var(--app-ink-2);
    }
    h2 app-icon {
      color: var(--ion-color-primary);
    }
    app-menu-item {
      display: block;
    }
    app-menu-item + app-menu-item {
      border-top: 1px solid var(--app-line);
    }
  `,
})
export class MenuCategoryComponent {
  readonly config = input.required<AccountMenuCategory>();
}
