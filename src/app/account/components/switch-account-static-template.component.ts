import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { AccountSwitchSection } from '../../core/profile/user-detail.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';

export interface SwitchAccountStaticTemplateConfig {
  isLoading: boolean;
  contentData: readonly AccountSwitchSection[];
}

/** Shows the server's texts and pictures about one type of account. */
@Component({
  selector: 'app-switch-account-static-template',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, ResizedImagePreloaderDirective],
  template: `
    @if (config().isLoading) {
      <div class="skeleton">
        <i style="width: 70%; height: 32px"></i>
        <i style="height: 192px"></i>
        <i style="height: 32px"></i>
        <i style="height: 80px"></i>
        <i style="width: 90%; height: 22px"></i>
        @for (row of [1, 2, 3]; track row) {
          <i style="width: 70%; height: 22px"></i>
        }
      </div>
    } @else {
      @for (section of config().contentData; track $index) {
        @let header = section.header;
        @if (header?.image?.url; as url) {
          <div class="picture"><img [appResizedImage]="url" alt="" /></div>
        }
        @if (header?.title) {
          <h2>{{ header?.title }}</h2>
        }
        @for (text of header?.texts; track $index) {
          <p>{{ text }}</p>
        }
        @if (section.dataList?.length) {
          <ul>
            @for (item of section.dataList; track $index) {
              <li>
                <app-icon [src]="item.image?.url" aria-hidden="true" />
                <div>
                  <h3>{{ item.title }}</h3>
                  @for (text of item.texts; track $index) {
                    <p>{{ text }}</p>
                  }
                </div>
              </li>
            }
          </ul>
        }
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-2);
      padding: 0 var(--app-space-4) var(--app-space-6);
    }
    .picture {
      height: 192px;
      margin: 0 calc(-1 * var(--app-space-4)) var(--app-space-2);
    }
    h2 {
      margin: 0;
      font: var(--app-type-section);
      color: var(--ion-color-secondary);
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    ul {
      display: grid;
      gap: var(--app-space-4);
      margin: var(--app-space-4) 0 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: flex;
      gap: var(--app-space-2);
    }
    li app-icon {
      flex: none;
      font-size: 1.25rem;
      color: var(--ion-color-primary);
    }
    h3 {
      margin: 0;
      font: 600 0.8125rem/1.25rem var(--app-font);
      text-transform: uppercase;
    }
    li p {
      font: var(--app-type-small);
    }
  `,
})
export class SwitchAccountStaticTemplateComponent {
  readonly config = input.required<SwitchAccountStaticTemplateConfig>();
}
