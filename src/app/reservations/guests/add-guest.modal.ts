/*
 * Collects the name, email address and phone number of a new guest and saves them with
 * `GuestsService.addGuest`. The field descriptions come from that service, and the form is built
 * from them. After a successful save, the reply's data goes into `close()` of the sheet, whose
 * `closed` event leads to `finish` and so to the parent. After a refusal the sheet stays open with
 * the typed values, and a toast gives the reason. The contacts button is a shortcut that fills in
 * only the phone number.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { firstValueFrom, timer } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import { SaveService } from '../../core/api/save.service';
import { DOUBLE_TAP_TIME } from '../../core/constants/double-tap';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ThemeColor, UiSize } from '../../core/constants/ui';
import { ErrorService } from '../../core/errors/error.service';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FormsComponent } from '../../ui/form/form.component';
import { FormService } from '../../ui/form/form.service';
import { keepTyped } from '../../ui/form/typed-fields';
import { OtherInfoComponent } from '../../ui/info-card/other-info.component';
import type { ModalClosing } from '../../ui/sheet/modal-closing';
import { SheetComponent } from '../../ui/sheet/sheet.component';
import type { Guest, NewGuest } from './guest.model';
import { GuestErrorMessages, GuestSuccessMessages } from './guest-messages';
import { GuestsService } from './guests.service';

/** A sheet with a form for a new guest. It opens as soon as a template creates it. After saving, it emits the guest. */
@Component({
  selector: 'app-add-guest-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, FormsComponent, OtherInfoComponent, SheetComponent],
  template: `
    <ng-template #contacts>
      <app-button [field]="contactsButton" [action]="pickContact" />
    </ng-template>
    <app-sheet #sheet heading="New Guest" (closed)="finish($event)">
      <app-other-info [otherInfoConfig]="noticeLook" [otherInfoData]="notice" />
      <app-forms [fields]="fields()" [form]="form" (enterClicked)="saveButton.tap($event)" />
      <app-button
        #saveButton
        sheetFooter
        [field]="saveGuestBtn"
        [form]="form"
        [action]="handleSaveGuestBtnClick"
      />
    </app-sheet>
  `,
  styles: `
    app-other-info {
      margin-bottom: var(--app-space-4);
    }
    /* Leaves space for the error text of the last field. */
    app-forms {
      display: block;
      padding-bottom: var(--app-space-4);
    }
  `,
})
export class AddGuestModalComponent {
  readonly modalDismissEvent = output<ModalClosing<{ guest: Guest }>>();

  private readonly guests = inject(GuestsService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);
  private readonly analytics = inject(AnalyticsService);
  private readonly sheet = viewChild.required<SheetComponent>('sheet');
  /**
   * Not `required`, because the query has no result until the view exists. `fields` reads this
   * signal and is computed again when the template becomes available.
   */
  private readonly contacts = viewChild<TemplateRef<unknown>>('contacts');

  /**
   * The order of these initialisers matters, because they run from top to bottom: the service must
   * be injected before the fields are read, the form needs the fields, and the draft needs the
   * form.
   */
  private readonly plainFields = this.guests.getGuestsFormFields();
  protected readonly form = inject(FormService).createFormGroup(this.plainFields);
  /**
   * Call this only after the guest has been saved. A refused save does not call it, so the typed
   * text is still kept for another try.
   */
  private readonly endDraft = keepTyped(this.form, 'guest');
  /**
   * Relies on the order name, email, phone from `getGuestsFormFields`. The phone field is copied,
   * not changed, so the form keeps working with the plain descriptions while the view gets one
   * with the contacts button.
   */
  protected readonly fields = computed(() => {
    const [name, email, phone] = this.plainFields;
    return [name, email, { ...phone, suffixTemplate: this.contacts() }];
  });
  protected readonly contactsButton: ButtonConfig = {
    label: 'Contacts',
    fill: 'clear',
    size: 'small',
    iconPath: CommonIconsUrls.CONTACT_BOOK_PRIMARY,
    iconSlot: 'start',
  };
  protected readonly noticeLook = { size: UiSize.LARGE, themeColor: ThemeColor.WARNING };
  protected readonly notice = [
    {
      title: 'IMPORTANT',
      description:
        'Please enter correct mobile number of the guest, as it will be verified during check-in',
    },
  ];
  protected readonly saveGuestBtn = getFooterButtonConfig({ label: 'Save Guest' });

  /** Ignores further taps only for a moment, because phones do not report when the member closes the contact picker. */
  protected readonly pickContact = async (): Promise<void> => {
    // The race only decides when the button's action ends, it does not stop the picking. If the
    // member takes ten seconds to choose and `DOUBLE_TAP_TIME` is shorter, the action is over by
    // then, but `fillInContact` still fills in the number.
    await Promise.race([this.fillInContact(), firstValueFrom(timer(DOUBLE_TAP_TIME))]);
  };

  private async fillInContact(): Promise<void> {
    // An empty result means that no number was picked or that the picking failed, which
    // `getPickedContact` has already reported. A number typed earlier then stays as it is.
    const phone = await this.guests.getPickedContact();
    if (phone) {
      // Treat the number as typed by the member, so that the form shows an error when it is wrong.
      this.form.get('phone')?.markAsDirty();
      // `patchValue` leaves the name and email address alone, whereas `setValue` would demand all
      // three fields.
      this.form.patchValue({ phone });
    }
  }

  /**
   * An arrow function in a field, because the template passes it to the button as a value and it
   * must keep its `this`.
   */
  protected readonly handleSaveGuestBtnClick = (): Promise<void> =>
    this.saver.save(this.guests.addGuest(this.form.value as NewGuest), {
      // The draft ends before the sheet closes. `data` is `{ guest }`, exactly what the parent
      // expects to find in the closing event.
      saved: ({ data }) => {
        this.endDraft();
        void this.global.presentToast(GuestSuccessMessages.newGuestAdded, true);
        return this.sheet().close(data);
      },
      refused: (reply, failure) => {
        // With a reply, the server has answered and its own reason comes first. `||` also replaces
        // an empty reason, so `{ reason: '' }` shows "Could not save the guest. Please try again."
        // and not a blank toast. Without a reply, the text is derived from the failure.
        const message = reply
          ? reply.reason || GuestErrorMessages.newGuestAddition
          : this.errors.getErrorMessage(failure);
        void this.global.presentToast(message, true);
        // Records the same text that the member sees.
        this.analytics.track('ERROR_TOASTBAR_VIEWED', { message });
      },
    });

  /**
   * The cast has no effect at run time. It holds because `handleSaveGuestBtnClick` is the only
   * code in this class that passes data to `close()`.
   */
  protected finish(closing: ModalClosing): void {
    this.modalDismissEvent.emit(closing as ModalClosing<{ guest: Guest }>);
  }
}
