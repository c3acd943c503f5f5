import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';

import { LatestRequest } from '../../core/api/latest-request';
import { dataOf } from '../../core/api/reply';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { leaveOnce } from '../../core/navigation/leave-once';
import { areSame } from '../../core/common/records';
import { UtilsService } from '../../core/common/utils.service';
import type { NotificationPreferences } from '../../core/profile/user-profile.model';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { ButtonComponent } from '../../ui/button/button.component';
import { getFooterButtonConfig } from '../../ui/footer/footer-button-config';
import { SpinnerComponent } from '../../ui/spinner/spinner.component';
import { ProfileErrorMessages } from '../account-messages';
import { PageComponent } from '../../ui/page/page.component';

const TOGGLES = [
  { key: 'message', label: 'Message Notification' },
  { key: 'ovraBoard', label: 'Ovra Board Notification' },
] as const;

/** Lets the member choose which notifications to get. */
@Component({
  selector: 'app-preferences',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, IonToggle, PageComponent, SpinnerComponent],
  templateUrl: './preferences.page.html',
  styleUrl: './preferences.page.css',
})
export default class PreferencesPage {
  private readonly profile = inject(UserProfileService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly leave = leaveOnce();

  protected readonly toggles = TOGGLES;
  private readonly request = new LatestRequest();
  protected readonly versionNumber = signal('');
  private readonly saved = signal<NotificationPreferences | null>(null);
  private readonly toggled = signal<Partial<NotificationPreferences>>({});
  protected readonly chosen = computed(() => {
    const saved = this.saved();
    return saved && { ...saved, ...this.toggled() };
  });
  protected readonly isLoading = computed(() => this.request.isLoading() && !this.saved());
  protected readonly button = computed(() => {
    const hasToggled = !areSame(this.toggled(), {});
    return getFooterButtonConfig({
      label: this.chosen() || this.isLoading() ? 'Update' : 'Retry',
      disabled: this.isLoading() || (hasToggled && areSame(this.chosen(), this.saved())),
    });
  });

  constructor() {
    void inject(UtilsService)
      .getAppVersion()
      .then((version) => {
        this.versionNumber.set(version);
      });
  }

  ionViewWillEnter(): void {
    this.load();
  }

  protected set(key: keyof NotificationPreferences, isOn: boolean): void {
    this.toggled.update((toggled) => ({ ...toggled, [key]: isOn }));
  }

  protected readonly update = async (): Promise<void> => {
    const chosen = this.chosen();
    if (!chosen) {
      this.load();
      return;
    }
    await this.saver.save(this.profile.saveNotification(chosen), {
      saved: () => {
        void this.global.presentToast('Preferences updated successfully');
        this.leave();
      },
      refused: ProfileErrorMessages.preferenceUpdate,
      closable: false,
    });
  };

  private load(): void {
    this.request.send(dataOf(this.profile.getNotification()), {
      next: ({ message, ovraBoard }) => {
        this.saved.set({ message: !!message, ovraBoard: !!ovraBoard });
      },
      error: () => {
        void this.global.presentToast(ProfileErrorMessages.notificationPreferences);
      },
    });
  }
}
