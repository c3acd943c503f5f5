/*
 * Loads the explanation of credits when the component starts and shows it in a sheet. The reply
 * fills `contentInfo`, while `showLoader` tells whether the request is still running. An error
 * closes the sheet, and so does a link to a page of the app. Closing always goes through
 * `handleModalClose`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgTemplateOutlet } from '@angular/common';
import { NavController } from '@ionic/angular/nav-controller';

import { isGoodReply } from '../../core/api/reply';
import { CommonService } from '../../core/common/common.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { StaticTemplateSlug } from '../../core/constants/static-template-slug';
import { FontWeight, ThemeColor, UiSize } from '../../core/constants/ui';
import { BrowserService } from '../../core/device/browser.service';
import { ErrorService } from '../../core/errors/error.service';
import { handleApiErrors, toggleLoader } from '../../core/errors/handle-api-errors';
import { ButtonComponent } from '../button/button.component';
import { getFooterButtonConfig } from '../footer/footer-button-config';
import { IconComponent } from '../icon/icon.component';
import {
  LinkWithIconComponent,
  type LinkWithIconConfig,
} from '../link-with-icon/link-with-icon.component';
import { ResizedImagePreloaderDirective } from '../pictures/resized-image-preloader.directive';
import type { ModalClosing } from '../sheet/modal-closing';
import { SheetComponent } from '../sheet/sheet.component';
import type {
  LinkData,
  StructuredContentNode,
} from '../structured-content/structured-content.model';
import { StructuredContentParserComponent } from '../structured-content/structured-content-parser.component';
import { StructuredContentTemplateDirective } from '../structured-content/structured-content-template.directive';

/** Explains credits. The text comes from the server each time the sheet opens. */
@Component({
  selector: 'app-credits-info-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    IconComponent,
    LinkWithIconComponent,
    NgTemplateOutlet,
    ResizedImagePreloaderDirective,
    SheetComponent,
    StructuredContentParserComponent,
    StructuredContentTemplateDirective,
  ],
  templateUrl: './credits-info.modal.html',
  styleUrl: './credits-info.modal.css',
})
export class CreditsInfoModalComponent implements OnInit {
  /**
   * The component does not remove itself. Its parent must take it out on this event, as
   * CreditsInfoCtaComponent does by setting its signal to false.
   */
  readonly modalDidDismiss = output<ModalClosing>();

  private readonly common = inject(CommonService);
  private readonly errors = inject(ErrorService);
  private readonly browser = inject(BrowserService);
  private readonly pages = inject(NavController);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * A required query, so reading it throws if the template holds no sheet.
   */
  private readonly sheet = viewChild.required(SheetComponent);

  protected readonly icons = CommonIconsUrls;
  protected readonly confirmBtn = getFooterButtonConfig({ label: 'Got It!' });
  /**
   * Stays empty until a good reply arrives.
   */
  protected readonly contentInfo = signal<readonly StructuredContentNode[]>([]);
  /**
   * Starts as true, so that the first draw already counts as loading.
   */
  protected readonly showLoader = signal(true);

  /**
   * `takeUntilDestroyed` stands last, so that it ends everything above it when the sheet is
   * removed. It needs `destroyRef` as an argument, because `ngOnInit` runs outside an injection
   * context, where it could not inject one itself.
   */
  ngOnInit(): void {
    this.common
      .getStructuredContent<StructuredContentNode[]>(
        StaticTemplateSlug.PRICING_HOW_IT_WORKS,
        ProductType.INDIVIDUAL,
      )
      .pipe(
        handleApiErrors(this.errors, {
          onError: () => {
            // Without the text there is nothing to explain, so the sheet does not stay open empty.
            this.handleModalClose();
          },
        }),
        toggleLoader((isLoading) => {
          this.showLoader.set(isLoading);
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((reply) => {
        if (isGoodReply(reply)) {
          this.contentInfo.set(reply.data.content);
        }
      });
  }

  /**
   * Asks the sheet to close instead of emitting `modalDidDismiss` directly, and does not wait
   * until it has closed.
   */
  protected handleModalClose(): void {
    void this.sheet().close();
  }

  /**
   * Passes on only the text, so the link component knows no address. `onLinkClick` needs the whole
   * `LinkData` to choose the target. For example, a link "Add credits" to `/wallet` gives `data: {
   * text: 'Add credits' }`.
   */
  protected getLinkConfig({ text }: LinkData): LinkWithIconConfig {
    return {
      config: {
        fontWeight: FontWeight.BOLD,
        size: UiSize.DEFAULT,
        color: ThemeColor.PRIMARY,
        hideIcon: true,
        cssStyles: { fontSize: '0.75rem' },
      },
      data: { text },
    };
  }

  /**
   * An external link goes to BrowserService and leaves the sheet open, so the member can read on
   * afterwards. Any other link, also one without `isExternal`, counts as a page of the app.
   */
  protected onLinkClick({ url, isExternal }: LinkData): void {
    if (isExternal) {
      void this.browser.open({ url, windowName: '_system' });
    } else {
      // Close the sheet, because the page opens under it.
      this.handleModalClose();
      // Starts without waiting for the sheet, so closing and navigation may overlap.
      void this.pages.navigateForward(url);
    }
  }
}
