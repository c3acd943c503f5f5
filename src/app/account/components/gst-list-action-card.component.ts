import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { GstListBaseCardComponent } from '../../checkout/components/gst-list-base-card.component';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import type { GstDetail } from '../../core/profile/user-profile.model';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';

const LOOK: ButtonConfig = {
  color: 'primary',
  fill: 'clear',
  size: 'small',
  expand: 'block',
  fontWeight: 'bold',
  iconSlot: 'start',
  cssStyles: { padding: '0 6px' },
};

/** A GST entry with buttons to delete it, to edit it and to make it the default. */
@Component({
  selector: 'app-gst-list-action-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, GstListBaseCardComponent],
  template: `
    @let gst = config().gst;
    <app-gst-list-base-card [config]="gst" />
    <footer>
      <app-button [field]="deleteButton" (btnClick)="deleteCallback.emit(gst)" />
      @if (!gst.isDefault) {
        <app-button [field]="markDefaultButton" (btnClick)="markDefaultCallback.emit(gst)" />
      }
      <app-button [field]="editButton" (btnClick)="editCallback.emit(gst)" />
    </footer>
  `,
  styles: `
    :host {
      display: block;
    }
    app-gst-list-base-card {
      display: block;
      padding: var(--app-space-4);
    }
    footer {
      display: flex;
      flex-wrap: wrap;
      padding: 6px 0;
      border-top: 1px dashed var(--app-line-cut);
    }
    app-button {
      flex: 1 1 0;
      min-width: fit-content;
    }
    app-button + app-button {
      border-left: 1px solid var(--app-line);
    }
  `,
  host: { class: 'raised' },
})
export class GstListActionCardComponent {
  readonly config = input.required<{ gst: GstDetail }>();
  readonly deleteCallback = output<GstDetail>();
  readonly markDefaultCallback = output<GstDetail>();
  readonly editCallback = output<GstDetail>();

  protected readonly deleteButton: ButtonConfig = {
    ...LOOK,
    label: 'Delete',
    color: 'danger',
    iconPath: CommonIconsUrls.BIN_ICON,
  };
  protected readonly markDefaultButton: ButtonConfig = {
    ...LOOK,
    label: 'Mark Default',
    iconPath: CommonIconsUrls.BOOKMARK_ICON,
  };
  protected readonly editButton: ButtonConfig = {
    ...LOOK,
    label: 'Edit',
    iconPath: CommonIconsUrls.EDIT_PRIMARY,
  };
}
