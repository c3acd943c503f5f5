/*
 * Presents the referral programme from a single input: the code to share, a card for each reward
 * and a link to the FAQs. It loads nothing itself; the parent passes the details in, and a
 * computed list turns them into cards of one common shape for the template to loop over.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { FontWeight, ThemeColor } from '../../core/constants/ui';
import { IMAGE_URL_BASE } from '../../core/device/image-cdn-settings';
import type { ReferralDetail } from '../../core/referral/referral.model';
import { IconComponent } from '../../ui/icon/icon.component';
import { LinkWithIconComponent } from '../../ui/link-with-icon/link-with-icon.component';
import { SafeHtmlPipe } from '../../ui/markup/safe-html.pipe';
import { ResizedImagePreloaderDirective } from '../../ui/pictures/resized-image-preloader.directive';
import { ReferralCodeShareCardComponent } from './referral-code-share-card.component';

/** Shows the rewards for the member and for invited friends. */
@Component({
  selector: 'app-referral-program-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    LinkWithIconComponent,
    ReferralCodeShareCardComponent,
    ResizedImagePreloaderDirective,
    SafeHtmlPipe,
  ],
  template: `
    <img class="hero" [appResizedImage]="hero" alt="" />
    <app-referral-code-share-card [referralCode]="program().referralCode" />
    <h2>Invite your friends to try Ovra and have a productive day together</h2>
    @for (reward of rewards(); track reward.heading) {
      <section class="raised">
        <img [appResizedImage]="gift" alt="" />
        <p>
          <strong>{{ reward.heading }}</strong>
          <span [innerHTML]="reward.message | safeHtml"></span>
          @if (reward.amount) {
            <small>
              *{{ reward.limit }}
              @if (reward.isCredits) {
                <app-icon [src]="bolt" aria-hidden="true" />
              }
              {{ reward.amount }}
            </small>
          }
        </p>
      </section>
    }
    <app-link-with-icon [config]="faqLink" (linkClick)="openReferralFaqs()" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--app-space-4);
    }
    .hero {
      width: 100%;
      aspect-ratio: 2;
      border-radius: var(--app-corner-read);
      object-fit: cover;
    }
    h2 {
      margin: var(--app-space-2) 0 0;
      font: var(--app-type-section);
      text-wrap: balance;
    }
    section {
      display: flex;
      align-items: center;
      gap: var(--app-space-4);
      padding: var(--app-space-4);
    }
    section img {
      flex: none;
      width: 80px;
      height: 80px;
      border-radius: var(--app-corner-read);
      object-fit: cover;
    }
    p {
      display: grid;
      gap: var(--app-space-1);
      margin: 0;
      font: var(--app-type-body);
    }
    strong {
      font: var(--app-type-name);
    }
    small {
      font: var(--app-type-small);
      color: var(--app-ink-3);
    }
    small app-icon {
      vertical-align: -2px;
    }
  `,
})
export class ReferralProgramDetailComponent {
  /**
   * A required input cannot be read while the class is being constructed; Angular throws if that
   * is tried. Read it in the template, in a computed or in a later handler.
   */
  readonly program = input.required<ReferralDetail>();

  private readonly pages = inject(NavController);
  /**
   * No slash is added between the two parts here or in the next field, so IMAGE_URL_BASE has to
   * end with one.
   */
  protected readonly hero = `${IMAGE_URL_BASE}app/referral/referral-hero-image.png`;
  protected readonly gift = `${IMAGE_URL_BASE}app/referral/gift-hand.svg`;
  protected readonly bolt = CommonIconsUrls.BOLT_CIRCLE;
  /**
   * Kept in a field so that the link gets the same object at every change detection, not a new one
   * each time.
   */
  protected readonly faqLink = {
    config: { fontWeight: FontWeight.BOLDER, color: ThemeColor.PRIMARY, showEllipsis: true },
    data: { text: 'Referral FAQs' },
  };
  /**
   * The template tracks the cards by heading, so the headings must differ from each other. The
   * member's card comes before the friend's.
   */
  protected readonly rewards = computed(() => {
    // A benefit that is absent spreads an empty array and so adds no card. With neither benefit
    // the list is empty, and the template draws no reward section.
    const { referralBenefit: own, referredUserBenefit: friends } = this.program();
    // The amount is text with its unit, or the falsy value itself. A maxReferralBenefit of 500
    // gives '500 credits' and a maxDiscount of 200 gives '₹200', but 0 or a missing value stays
    // falsy, and the template then drops the whole line with the limit. The isCredits flag only
    // decides whether the bolt icon stands before the amount.
    return [
      ...(own
        ? [
            {
              heading: 'YOU GET',
              message: own.message,
              limit: 'Max reward amount is',
              isCredits: true,
              amount: own.maxReferralBenefit && `${own.maxReferralBenefit} credits`,
            },
          ]
        : []),
      ...(friends
        ? [
            {
              heading: 'Your friend gets',
              message: friends.message,
              limit: 'Max discount is',
              isCredits: false,
              amount: friends.maxDiscount && `₹${friends.maxDiscount}`,
            },
          ]
        : []),
    ];
  });

  protected openReferralFaqs(): void {
    // The promise is dropped on purpose with void, as nothing here waits for the navigation to
    // end.
    void this.pages.navigateForward('/account/referral/faqs');
  }
}
