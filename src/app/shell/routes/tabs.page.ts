import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { PageOutletComponent } from '../../ui/page-outlet.component';
import { NavController } from '@ionic/angular/nav-controller';

import { IconComponent } from '../../ui/icon/icon.component';
import { ProductService } from '../../core/location/product.service';
import { SelectedLocationService } from '../../core/location/selected-location.service';
import { meetingRoomTagFor, type Tab, tabsFor } from './tabs';

/** The event of the router outlet when it shows another page. */
interface StackChange {
  enteringView: { stackId?: string; element: HTMLElement };
}

type PageEvent = 'ionViewWillEnter' | 'ionViewDidEnter' | 'ionViewWillLeave' | 'ionViewDidLeave';

@Component({
  selector: 'app-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageOutletComponent, IconComponent],
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.css',
})
export default class TabsPage {
  private readonly pages = inject(NavController);
  private readonly router = inject(Router);
  private readonly location = inject(SelectedLocationService).selected;
  private readonly products = inject(ProductService).supported;

  protected readonly tabs = computed(() =>
    tabsFor(this.location(), meetingRoomTagFor(this.products())),
  );
  protected readonly activeKey = signal<string | undefined>(undefined);
  private readonly left = new Map<string, { target: string; url: string }>();
  private activePage?: HTMLElement;
  /** The page from which the member has left the tabs last. Ionic itself sends page events to all other pages. */
  private leftPage?: HTMLElement;

  constructor() {
    // Remember a tab's page before every navigation, because the phone's Back and a page's own buttons also leave it.
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) {
        this.remember();
      }
    });
  }

  /** Opens a tab as the member left it. After a change of place, a list of workspaces opens without its old filters. */
  protected open(tab: Tab): void {
    this.remember();
    const before = this.left.get(tab.key);
    void this.pages.navigateRoot(
      before?.target === tab.tabNav ? before.url : `/tabs/${tab.tabNav}`,
    );
  }

  protected recordActive({ enteringView }: StackChange): void {
    this.activeKey.set(enteringView.stackId);
    this.activePage = enteringView.element;
  }

  ionViewWillEnter(): void {
    this.passOn('ionViewWillEnter');
  }

  ionViewDidEnter(): void {
    this.passOn('ionViewDidEnter');
  }

  ionViewWillLeave(): void {
    this.leftPage = this.activePage;
    this.passOn('ionViewWillLeave');
  }

  ionViewDidLeave(): void {
    this.passOn('ionViewDidLeave');
  }

  private remember(): void {
    const { url } = this.router;
    const current = this.tabs().find(({ key }) => url.startsWith(`/tabs/${key}`));
    if (current) {
      this.left.set(current.key, { target: current.tabNav, url });
    }
  }

  /**
   * Sends the event to the page of the active tab. When the member leaves the tabs or comes back, the framework sends
   * it only to `TabsPage`.
   */
  private passOn(event: PageEvent): void {
    if (this.activePage === this.leftPage) {
      this.activePage?.dispatchEvent(new CustomEvent(event));
    }
  }
}
