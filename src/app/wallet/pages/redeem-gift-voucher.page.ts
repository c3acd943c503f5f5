import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  type TemplateRef,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { answerOrNull } from '../../core/api/answer';
import { SaveService } from '../../core/api/save.service';
import { GlobalService } from '../../core/common/global.service';
import { UtilsService } from '../../core/common/utils.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ButtonFill, FontWeight, UiSize } from '../../core/constants/ui';
import { ErrorService } from '../../core/errors/error.service';
import { returnTo } from '../../core/navigation/leave-once';
import { FormPageComponent } from '../../ui/form-page/form-page.component';
import type { FormFieldConfig } from '../../ui/form/form.model';
import { FormService } from '../../ui/form/form.service';
import { FormfieldsService } from '../../ui/form/formfields.service';
import { keepTyped } from '../../ui/form/typed-fields';
import { IconInfoPopoverTriggerComponent } from '../../ui/info-popover/icon-info-popover-trigger.component';
import { LinkWithIconComponent } from '../../ui/link-with-icon/link-with-icon.component';
import type { GenericStatusModalConfig } from '../../ui/status-modal/generic-status-modal.model';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { CreditsUsageStaticInfoComponent } from '../components/credits-usage-static-info.component';
import { GiftVoucherTncModalComponent } from '../components/gift-voucher-tnc.modal';
import { type GiftVoucherRedemption, VoucherService } from '../voucher.service';

const VOUCHER_CODE_LENGTH = 16;
const WALLET_REDIRECTION = 'WALLET_REDIRECTION';
const FEED_REDIRECTION = 'FEED_REDIRECTION';
const MAYBE_OWN = ' (if that was you just now, its credits may take a while to reach your wallet)';

/** Turns a gift voucher into credits. */
@Component({
  selector: 'app-redeem-gift-voucher',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CreditsUsageStaticInfoComponent,
    FormPageComponent,
    GiftVoucherTncModalComponent,
    IconInfoPopoverTriggerComponent,
    LinkWithIconComponent,
  ],
  template: `
    <ng-template #help><app-icon-info-popover-trigger [config]="helpBubble" /></ng-template>
    <app-form-page
      heading="Redeem Gift Voucher"
      buttonLabel="Redeem Gift Voucher to Add Credits"
      [fields]="fields()"
      [form]="form"
      [action]="onRedeemClick"
    >
      <div below>
        <app-credits-usage-static-info
          creditsAddedText="Redeeming the gift voucher will add credits* to your wallet"
          validFrom="redemption"
        />
        <app-link-with-icon [config]="termsLink" (linkClick)="giftVoucherModalOpen.set(true)" />
      </div>
    </app-form-page>
    @if (giftVoucherModalOpen()) {
      <app-gift-voucher-tnc-modal (didDismiss)="giftVoucherModalOpen.set(false)" />
    }
  `,
  styles: `
    app-credits-usage-static-info {
      margin: var(--app-space-4) 0;
    }
  `,
})
export default class RedeemGiftVoucherComponent {
  private readonly vouchers = inject(VoucherService);
  private readonly saver = inject(SaveService);
  private readonly statusModal = inject(GenericStatusModalService);
  private readonly global = inject(GlobalService);
  private readonly errors = inject(ErrorService);
  private readonly utils = inject(UtilsService);
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly formFields = inject(FormfieldsService);
  private readonly route = inject(ActivatedRoute);
  private readonly help = viewChild<TemplateRef<unknown>>('help');

  protected readonly helpBubble = {
    iconSrc: CommonIconsUrls.HELP_CIRCLE,
    size: UiSize.DEFAULT,
    popoverConfig: {
      config: {
        content: 'Gift voucher number is a 16-digit alpha-numeric code (eg. A123456789012345)',
      },
    },
  };
  protected readonly termsLink = {
    data: { text: 'Terms & Conditions' },
    config: { fontWeight: FontWeight.BOLD, showEllipsis: true },
  };
  private readonly field: FormFieldConfig = {
    fieldType: 'INPUT',
    name: 'voucherCode',
    label: 'Gift Voucher Number',
    type: 'text',
    autofocus: true,
    validations: [
      this.formFields.getRequiredValidator('Please enter a voucher number'),
      this.formFields.getMinLengthValidator(
        VOUCHER_CODE_LENGTH,
        'Please enter a valid voucher number',
      ),
      this.formFields.getMaxLengthValidator(
        VOUCHER_CODE_LENGTH,
        'Please enter a valid voucher number',
      ),
    ],
  };
  protected readonly fields = computed(() => [{ ...this.field, suffixTemplate: this.help() }]);
  protected readonly form = inject(FormService).createFormGroup([this.field]);
  private readonly endDraft = keepTyped(this.form, 'gift voucher');
  protected readonly giftVoucherModalOpen = signal(false);

  private readonly unanswered = new Set<string>();

  constructor() {
    this.form.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(({ voucherCode }: { voucherCode?: string }) => {
        // Remove the spaces and hyphens of a number that was copied from the printed voucher.
        const code = voucherCode?.replace(/[\s-]/g, '');
        if (code !== voucherCode && code?.length === VOUCHER_CODE_LENGTH) {
          this.form.patchValue({ voucherCode: code });
        }
      });
  }

  protected readonly onRedeemClick = (): Promise<void> => {
    const { voucherCode } = this.form.value as { voucherCode: string };
    return this.saver.save(this.vouchers.redeemGiftVoucher(voucherCode), {
      saved: ({ data }) => {
        this.tell(data);
      },
      refused: async (reply, failure) => {
        // Without a reply, the server may still have redeemed the voucher. It would then refuse the next try.
        if (!reply) {
          this.unanswered.add(voucherCode);
        }
        const earlier = this.unanswered.has(voucherCode)
          ? await answerOrNull(this.vouchers.findRedemption(voucherCode))
          : undefined;
        if (earlier) {
          this.tell(earlier);
        } else {
          const reason = reply?.reason ?? this.errors.getErrorMessage(failure);
          // An earlier try may have redeemed the voucher, but `findRedemption` finds it only when the credits arrive.
          const isMaybeOwn = reply && this.unanswered.has(voucherCode);
          void this.global.presentToast(reason + (isMaybeOwn ? MAYBE_OWN : ''), !reply);
        }
      },
      signedOut: 'Your voucher was not redeemed. Sign in again to redeem it.',
    });
  };

  private tell(redemption: GiftVoucherRedemption | undefined): void {
    this.endDraft();
    const isAdded = redemption?.creditsAdded === true;
    this.statusModal.setAndOpen({
      config: isAdded ? redeemed(redemption.credits) : STILL_TO_COME,
      onClose: ({ clickedButtonConfig }) => {
        if (clickedButtonConfig?.id === FEED_REDIRECTION) {
          // Read the address only now, because `redirectUrl` may have changed while this page was open.
          const booking = this.route.snapshot.queryParamMap.get('redirectUrl');
          void this.utils.navigateToRedirectUrlWithFallback(booking);
        } else if (clickedButtonConfig?.id === WALLET_REDIRECTION) {
          void returnTo(this.pages, this.router.url.replace('/redeem-gift-voucher', ''));
        }
      },
    });
  }
}

function redeemed(credits: number): GenericStatusModalConfig {
  return {
    heading: 'Gift Voucher Redeemed!',
    description: `${credits} credits added to your wallet`,
    instruction: 'Use Ovra credits to book workspaces pan-India',
    buttonConfigs: [
      { id: WALLET_REDIRECTION, label: 'Go to Wallet', fill: ButtonFill.OUTLINE },
      { id: FEED_REDIRECTION, label: 'Book Workspaces' },
    ],
    allowOverlayDismiss: false,
  };
}

const STILL_TO_COME: GenericStatusModalConfig = {
  tone: 'warning',
  iconUrl: CommonIconsUrls.FAILURE_ORANGE,
  heading: 'Oops! Something Went Wrong',
  description: 'We’re working on redeeming this gift card for you and it may take a while',
  instruction:
    'However, don’t worry, this gift card is safe with us and can only be redeemed by you.',
  buttonConfigs: [{ label: 'Got it!' }],
  allowOverlayDismiss: true,
};
