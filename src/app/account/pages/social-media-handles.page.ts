import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { type Observable, share, switchMap, tap } from 'rxjs';

import type { ApiResponse } from '../../core/api/api-response.model';
import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { leaveOnce } from '../../core/navigation/leave-once';
import type { SocialHandles } from '../../core/profile/user-profile.model';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { keepTyped } from '../../ui/form/typed-fields';
import { IconComponent } from '../../ui/icon/icon.component';
import { PageComponent } from '../../ui/page/page.component';
import { ProfileErrorMessages } from '../account-messages';
import { SOCIAL_MEDIA_PLATFORMS } from '../profile-choices';

const regexHandle = /^\S+$/;

/** Edits the member's names on social media, and the address of their website. */
@Component({
  selector: 'app-social-media-handles',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IconComponent, PageComponent, ReactiveFormsModule],
  templateUrl: './social-media-handles.page.html',
  styleUrl: './social-media-handles.page.css',
})
export default class SocialMediaHandlesPage {
  private readonly profiles = inject(UserProfileService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly leave = leaveOnce();

  protected readonly icons = CommonIconsUrls;
  protected readonly platforms = SOCIAL_MEDIA_PLATFORMS;
  protected readonly form = new FormGroup(
    Object.fromEntries(
      SOCIAL_MEDIA_PLATFORMS.map(({ platform }) => [
        platform,
        new FormControl('', { nonNullable: true, validators: Validators.pattern(regexHandle) }),
      ]),
    ),
  );
  protected readonly handles = toSignal(this.form.valueChanges, { initialValue: this.form.value });
  /** The platform whose field is being edited. Other fields that hold a handle are read-only. */
  protected readonly openPlatform = signal(
    inject(ActivatedRoute).snapshot.paramMap.get('platform'),
  );
  /** The handles on the server. Null until they are loaded. */
  private readonly stored = signal<SocialHandles | null>(null);
  private readonly isUnchanged = signal(false);
  protected readonly doneButton = computed(() =>
    getFooterButtonConfig({ label: 'Done', disabled: this.isUnchanged() }),
  );

  /** Loads the stored handles into the fields that the member has not changed. "Done" can wait for this request. */
  private readonly reading = dataOf(this.profiles.getMyProfileDetail()).pipe(
    tap((profile) => {
      const handles = profile.socialHandles ?? {};
      const untouched = Object.entries(handles).filter(
        ([platform]) => this.form.controls[platform]?.pristine,
      );
      this.form.patchValue(Object.fromEntries(untouched));
      this.stored.set(handles);
    }),
    share(),
  );
  private readonly endDraft = keepTyped(this.form, 'social profiles');

  constructor() {
    new LatestRequest().send(this.reading);
  }

  ionViewDidEnter(): void {
    this.edit(this.openPlatform());
  }

  /** Makes the field editable before it gets the focus: otherwise a phone opens no keyboard. */
  protected edit(platform: string | null): void {
    const box = document.querySelector<HTMLInputElement>(`#handle-${platform}`);
    if (box) {
      box.readOnly = false;
      box.focus();
    }
  }

  protected type({ platform, prefix }: { platform: string; prefix: string }, text: string): void {
    // Remove a typed prefix, because the field already shows it.
    const handle = text.startsWith(prefix) ? text.slice(prefix.length) : text;
    if (handle !== text) {
      this.form.controls[platform]?.setValue(handle);
    }
    this.compare(platform, handle);
  }

  protected clear(platform: string): void {
    this.form.controls[platform]?.markAsDirty();
    this.form.controls[platform]?.setValue('');
    this.compare(platform, '');
    this.edit(platform);
  }

  /** Decides whether "Done" can be tapped. Only the field that was changed last counts. */
  private compare(platform: string, text: string): void {
    const stored = this.stored()?.[platform];
    const isInvalid = !!text && !regexHandle.test(text);
    this.isUnchanged.set(!!stored && (isInvalid || text === stored));
  }

  /** Saves the handles. If the stored ones are not loaded yet, loads them first: the request replaces all of them. */
  protected readonly submitHandles = (): Promise<void> =>
    this.saver.save(this.stored() ? this.send() : this.reading.pipe(switchMap(() => this.send())), {
      saved: () => {
        this.endDraft();
        void this.global.presentToast('Successfully updated social profiles.', true);
        this.leave();
      },
      refused: ProfileErrorMessages.social,
    });

  private send(): Observable<ApiResponse> {
    const handles = Object.entries({ ...this.stored(), ...this.form.getRawValue() })
      // Remove the @ that some members type before the handle. On Medium, it belongs to the address.
      .map(
        ([platform, handle]) =>
          [platform, platform === 'medium' ? handle : handle.replace(/^@/, '')] as const,
      )
      .filter(([, handle]) => handle);
    return this.profiles.saveSocialMedia(Object.fromEntries(handles));
  }
}
