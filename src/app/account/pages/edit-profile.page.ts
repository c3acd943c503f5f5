import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY, type Observable, share, switchMap, tap } from 'rxjs';

import { AnalyticsService } from '../../core/analytics/analytics.service';
import type { ApiResponse } from '../../core/api/api-response.model';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { PhotoChooserService } from '../../core/device/photo-chooser.service';
import type { ProfileFields, UserProfile } from '../../core/profile/user-profile.model';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { UserService } from '../../core/session/user.service';
import { ButtonComponent } from '../../ui/button/button.component';
import type { ButtonConfig } from '../../ui/button/button-config.model';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { FormsComponent } from '../../ui/form/form.component';
import { FormService } from '../../ui/form/form.service';
import { keepTyped } from '../../ui/form/typed-fields';
import { IconComponent } from '../../ui/icon/icon.component';
import { PageComponent } from '../../ui/page/page.component';
import { ImagePreloaderDirective } from '../../ui/pictures/image-preloader.directive';
import { ProfileErrorMessages } from '../account-messages';
import { ChipsInputComponent } from '../components/chips-input.component';
import { DefaultGstInfoCardComponent } from '../components/default-gst-info-card.component';
import { HOBBIES_AND_INTERESTS, SKILLS, SOCIAL_MEDIA_PLATFORMS } from '../profile-choices';
import { parseUserEmails } from '../profile-emails';
import { createProfileForm, fillInProfile, hasChanges, PROFILE_FIELDS } from '../profile-form';

/** Edits what other members see of this member, and leads to the private details such as e-mail and GST. */
@Component({
  selector: 'app-edit-profile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    ChipsInputComponent,
    DefaultGstInfoCardComponent,
    FormsComponent,
    IconComponent,
    ImagePreloaderDirective,
    PageComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './edit-profile.page.html',
  styleUrl: './edit-profile.page.css',
})
export default class EditProfilePage {
  private readonly profiles = inject(UserProfileService);
  private readonly photos = inject(PhotoChooserService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly analytics = inject(AnalyticsService);
  private readonly pages = inject(NavController);
  private readonly leave = leaveOnce();

  protected readonly icons = CommonIconsUrls;
  protected readonly skills = SKILLS;
  protected readonly hobbiesInterests = HOBBIES_AND_INTERESTS;
  protected readonly photoButton: ButtonConfig = { label: 'Update', fill: 'clear', size: 'small' };
  protected readonly editButton: ButtonConfig = {
    label: 'Edit',
    fill: 'clear',
    size: 'small',
    iconPath: CommonIconsUrls.EDIT_PRIMARY,
    iconSlot: 'start',
  };

  /** Photo and phone number come from here, because `profile` shows a change only after it is loaded again. */
  protected readonly user = inject(UserService).user;
  /** Null until the profile has been loaded and has filled the form. */
  protected readonly profile = signal<UserProfile | null>(null);
  protected readonly emails = computed(() => parseUserEmails(this.profile()?.emails ?? []));
  protected readonly platforms = computed(() =>
    SOCIAL_MEDIA_PLATFORMS.map((entry) => ({
      ...entry,
      isLinked: !!this.profile()?.socialHandles?.[entry.platform],
    })),
  );

  protected readonly form = createProfileForm(inject(FormService), this.user()?.name ?? '');
  private readonly blank = this.form.getRawValue() as ProfileFields;
  private readonly lastChange = toSignal(this.form.valueChanges);
  protected readonly updateButton = computed(() =>
    getFooterButtonConfig({
      label: 'Update',
      disabled:
        !!this.lastChange() && !hasChanges(this.form, [this.blank, this.profile() ?? this.blank]),
    }),
  );
  protected readonly request = new LatestRequest();
  protected readonly loadingText = computed(() =>
    !this.profile() && this.request.isLoading() ? 'Loading...' : '',
  );
  protected readonly fields = computed(() =>
    PROFILE_FIELDS.map((field) => ({
      ...field,
      placeholder: this.loadingText() || field.placeholder,
    })),
  );
  /** Loads the profile. Shared, so that a tap on "Update" can wait for a request that is already running. */
  private readonly reading = dataOf(this.profiles.getMyProfileDetail()).pipe(
    tap((profile) => {
      if (!this.profile()) {
        fillInProfile(this.form, profile);
      }
      this.profile.set(profile);
    }),
    share(),
  );
  private readonly endDraft = keepTyped(this.form, 'profile');

  constructor() {
    whenShown(
      () => true,
      () => {
        this.request.send(this.reading);
      },
      // Load again on return, because other pages change the e-mail addresses and social profiles shown here.
      { reloadsOnReturn: () => true },
    );
  }

  ionViewWillEnter(): void {
    this.analytics.track('PROFILE_ACCOUNT_PAGE_VIEWED');
  }

  protected async selectImage(): Promise<void> {
    const photo = await this.photos.choose();
    if (!photo) {
      return;
    }
    const form = new FormData();
    form.append('file', photo.file);
    const saving = this.saver.save(this.profiles.uploadImage(form), {
      saved: () => {
        void this.global.presentToast('Image has been Successfully Updated', true);
      },
      refused: (reply) => {
        const text = reply
          ? 'Image Update Failed. Please try again later'
          : 'Error uploading image. Please try again';
        void this.global.presentToast(text, true);
      },
    });
    await this.global.showWhile('Processing Transaction. Please Wait...', saving);
  }

  protected open(...path: string[]): void {
    void this.pages.navigateForward(['/account/user-profile', ...path]);
  }

  /** Sends the form only after the profile has filled it. Empty fields would erase what is stored. */
  protected readonly updateProfile = (): Promise<void> =>
    this.saver.save(
      this.profile()
        ? this.sendForm()
        : this.reading.pipe(switchMap(() => (this.form.valid ? this.sendForm() : EMPTY))),
      {
        saved: () => {
          this.endDraft();
          void this.global.presentToast('Profile Updated Successfully');
          this.leave();
        },
        refused: (reply) => {
          // Show no message for an invalid form: it was not sent, and its fields show what is wrong.
          if (!this.profile() || this.form.valid) {
            void this.global.presentToast(reply?.reason || ProfileErrorMessages.update, true);
          }
        },
      },
    );

  private sendForm(): Observable<ApiResponse> {
    return this.profiles.updateUserProfile(this.form.getRawValue() as ProfileFields);
  }
}
