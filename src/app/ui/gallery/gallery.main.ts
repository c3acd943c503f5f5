import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy, withHashLocation } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { PageOutletComponent } from '../page-outlet.component';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { of } from 'rxjs';

import { provideScreenFramework } from '../screen-framework';
import { WalletService } from '../../core/wallet/wallet.service';
import { demoRoutes } from './demos';
import GalleryPage from './gallery.page';

/** A separate application that shows the components of `ui/`, without a session or a server. */
@Component({
  selector: 'app-root',
  imports: [IonApp, PageOutletComponent],
  template: '<ion-app><ion-router-outlet /></ion-app>',
})
class GalleryComponent {}

void bootstrapApplication(GalleryComponent, {
  providers: [
    provideScreenFramework(),
    provideHttpClient(),
    provideRouter([{ path: '', component: GalleryPage }, ...demoRoutes], withHashLocation()),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    { provide: WalletService, useValue: { getWallet: () => of({ credits: 2450 }) } },
  ],
});
