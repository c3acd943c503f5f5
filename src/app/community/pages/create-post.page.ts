import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError } from 'rxjs';

import { SaveService } from '../../core/api/save.service';
import { whenShown } from '../../core/api/when-shown';
import { GlobalService } from '../../core/common/global.service';
import { CommonIconsUrls } from '../../core/constants/common-icons';
import { ProductType } from '../../core/constants/product-type';
import { AvatarShape, ButtonExpand, ButtonFill, UiSize } from '../../core/constants/ui';
import { type ChosenPhoto, PhotoChooserService } from '../../core/device/photo-chooser.service';
import { ErrorService } from '../../core/errors/error.service';
import { returnTo } from '../../core/navigation/leave-once';
import { OptionSheetService } from '../../core/overlays/option-sheet.service';
import { UserProfileService } from '../../core/profile/user-profile.service';
import { LoginAction, LoginOriginType } from '../../core/session/session.model';
import { UserService } from '../../core/session/user.service';
import { AvatarComponent } from '../../ui/avatar/avatar.component';
import { ownAvatar } from '../../ui/avatar/own-avatar';
import { ButtonComponent } from '../../ui/button/button.component';
import { DraftsService } from '../../core/session/drafts.service';
import { IconComponent } from '../../ui/icon/icon.component';
import { NotLoggedInComponent } from '../../ui/not-logged-in/not-logged-in.component';
import { NullStateComponent, type NullStateConfig } from '../../ui/null-state/null-state.component';
import { PageComponent } from '../../ui/page/page.component';
import { InputTextareaComponent } from '../../ui/text-area/input-textarea.component';
import { CommunityErrorMessages } from '../community-error-messages';
import { CommunityService } from '../community.service';
import { PersonComponent } from '../components/person.component';
import { POST_CATEGORIES, type PostCategory } from '../post-category';
import { UpdatePostDataService } from '../update-post-data.service';

const DRAFT = 'post';

/** Lets subscribers write a post. Other members see a button to buy a subscription. */
@Component({
  selector: 'app-create-post',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AvatarComponent,
    ButtonComponent,
    IconComponent,
    InputTextareaComponent,
    NotLoggedInComponent,
    NullStateComponent,
    PageComponent,
    PersonComponent,
  ],
  templateUrl: './create-post.page.html',
  styleUrl: './create-post.page.css',
})
export default class CreatePostComponent {
  private readonly community = inject(CommunityService);
  private readonly drafts = inject(DraftsService);
  private readonly store = inject(UpdatePostDataService);
  private readonly photos = inject(PhotoChooserService);
  private readonly sheets = inject(OptionSheetService);
  private readonly saver = inject(SaveService);
  private readonly global = inject(GlobalService);
  private readonly pages = inject(NavController);
  private readonly users = inject(UserService);

  protected readonly icons = CommonIconsUrls;
  protected readonly isAnonymous = this.users.isAnonymous;
  protected readonly user = this.users.user;
  private readonly accounts = this.users.activeAccounts;
  private readonly isWalletActivated = this.users.isIndividualWalletActivated;
  protected readonly subscribedUser = computed(
    () => this.accounts().includes(ProductType.CORPORATE) || this.isWalletActivated() === true,
  );
  protected readonly avatarConfig = ownAvatar({ shape: AvatarShape.SQUARE, size: UiSize.DEFAULT });

  protected readonly postData = linkedSignal({
    source: this.user,
    computation: () => this.drafts.read(DRAFT),
  });
  private readonly selectedCategory = signal<PostCategory | null>(null);
  protected readonly categoryText = computed(
    () =>
      POST_CATEGORIES.find(({ id }) => id === this.selectedCategory())?.displayText ??
      'Select category',
  );
  protected readonly photo = signal<ChosenPhoto | null>(null);

  protected readonly notLoggedInConfig = { type: LoginOriginType.CreatePostLogin };
  protected readonly nullStateData: NullStateConfig = {
    imageUrl: 'assets/images/no-result-found.svg',
    heading: 'You don’t have an active subscription',
    description:
      'The community feed is a discussion forum for subscribed users only. Please buy a Tavlo Pass to post on the community feed.',
    buttonConfig: { label: 'Buy subscription', size: UiSize.LARGE, expand: ButtonExpand.BLOCK },
  };
  protected readonly textField = {
    name: 'post',
    placeholder: 'Share an idea or ask help from the community',
    rows: 7,
    autocapitalize: 'sentences',
  };
  protected readonly attachButton = {
    label: 'Attach image',
    iconPath: CommonIconsUrls.ATTACH_IMG_ICON,
    fill: ButtonFill.CLEAR,
  };
  protected readonly postButton = computed(() => ({
    label: 'Post',
    iconPath: CommonIconsUrls.SEND_ICON,
    disabled: !this.postData(),
  }));

  constructor() {
    const profile = inject(UserProfileService);
    const errors = inject(ErrorService);
    whenShown(
      () => (this.isAnonymous() || this.subscribedUser() ? null : this.user()?._id),
      () => {
        profile
          .userAccountDetailsSideEffect()
          .pipe(catchError(errors.handleError))
          .subscribe({ error: () => undefined });
      },
      // Check again on return, because the member may have bought a subscription on another page.
      { reloadsOnReturn: () => true },
    );
  }

  protected write(text: string): void {
    this.postData.set(text);
    this.drafts.write(DRAFT, text);
  }

  protected async openSelectCategory(): Promise<void> {
    const category = await this.sheets.choose(
      'Select a category',
      POST_CATEGORIES.map(({ id, displayText }) => ({ text: displayText, data: id })),
    );
    if (category) {
      this.selectedCategory.set(category);
    }
  }

  protected async selectImage(): Promise<void> {
    const photo = await this.photos.choose();
    if (photo) {
      this.photo.set(photo);
    }
  }

  protected clearImage(): void {
    this.photo.set(null);
  }

  protected readonly submitPost = () =>
    this.saver.save(
      this.community.createPost({
        content: this.postData(),
        category: this.selectedCategory(),
        file: this.photo()?.file,
      }),
      {
        saved: async ({ data }) => {
          this.drafts.write(DRAFT, '');
          if (data?.post) {
            this.store.addInStart(data.post);
          }
          await returnTo(this.pages, '/community/feed');
          void this.global.presentToast('Post successful!', true);
        },
        refused: (reply) => {
          if (reply) {
            void this.global.presentToast(reply.reason || CommunityErrorMessages.posting, true);
          }
        },
        signedOut: 'Your post was not sent. Sign in again to send it.',
      },
    );

  protected buySubscription(): void {
    void this.pages.navigateForward('/account/wallet/tavlo');
  }

  protected redirectToLogin(): void {
    void this.pages.navigateForward('/auth/login', {
      queryParams: {
        loginAction: LoginAction.UnauthorizedNavigation,
        originType: LoginOriginType.CreatePostLogin,
      },
    });
  }
}
