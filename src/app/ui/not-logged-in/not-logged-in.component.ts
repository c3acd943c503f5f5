import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { ButtonExpand, UiSize } from '../../core/constants/ui';
import { NotLoggedInContent } from '../../core/session/not-logged-in-content';
import type { LoginOriginType } from '../../core/session/session.model';
import { FormfieldsService } from '../form/formfields.service';
import { NullStateComponent, type NullStateConfig } from '../null-state/null-state.component';

export interface NotLoggedInConfig {
  /** Where the sign-in starts. `NotLoggedInContent` must have texts for it. */
  type: LoginOriginType;
}

/** Shown to a guest on a page that is only for members. The page itself starts the sign-in. */
@Component({
  selector: 'app-not-logged-in',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NullStateComponent],
  template: ` <app-null-state [config]="nullState()" (nullStateBtnClick)="clickEvent.emit()" /> `,
  styles: `
    :host {
      display: block;
      width: 100%;
    }
  `,
})
export class NotLoggedInComponent {
  readonly config = input.required<NotLoggedInConfig | NullStateConfig>();
  readonly clickEvent = output();

  private readonly submitButton = inject(FormfieldsService).getBtnConfig();

  protected readonly nullState = computed<NullStateConfig | null>(() => {
    const config = this.config();
    if (!('type' in config)) {
      return config;
    }
    const content = NotLoggedInContent[config.type];
    if (!content) {
      return null;
    }
    const { buttonLabel, ...texts } = content;
    return {
      ...texts,
      buttonConfig: {
        ...this.submitButton,
        expand: ButtonExpand.BLOCK,
        size: UiSize.LARGE,
        label: buttonLabel,
      },
    };
  });
}
