/*
 * Turns the member's e-mail stream into a signal, and that signal into the rows of a small warning
 * note. The note appears once an address is there, and nothing is rendered before.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, of } from 'rxjs';

import { ThemeColor, UiSize } from '../../core/constants/ui';
import { UserDetailService } from '../../core/profile/user-detail.service';
import { OtherInfoComponent } from '../../ui/info-card/other-info.component';

/** Says to which e-mail address support will write. */
@Component({
  selector: 'app-help-support-reach-out-note',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [OtherInfoComponent],
  template: `
    @if (rows(); as rows) {
      <app-other-info [otherInfoConfig]="look" [otherInfoData]="rows" />
    }
  `,
})
export class HelpSupportReachOutNoteComponent {
  /**
   * An error in the stream would make every read of the signal throw and so break the template. It
   * therefore becomes null, which hides the note.
   */
  private readonly email = toSignal(
    inject(UserDetailService)
      .getUserEmailForActiveAccountType()
      .pipe(catchError(() => of(null))),
  );
  protected readonly look = { size: UiSize.SMALL, themeColor: ThemeColor.WARNING };
  protected readonly rows = computed(() => {
    const email = this.email();
    return (
      email && [
        {
          title: 'NOTE',
          description: `Our support team will reach out to you at ${email} for resolution of your tickets. Please respond to our team via email for further assistance.`,
        },
      ]
    );
  });
}
