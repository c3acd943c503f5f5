import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  type ApplicationConfig,
  ErrorHandler,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { provideRouter, RouteReuseStrategy, withDisabledInitialNavigation } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';

import { apiInterceptor } from '../api/api-interceptor';
import { ErrorTrackingService } from '../errors/error-tracking.service';
import { appRoutes } from '../routes/app.routes';
import { provideScreenFramework } from './screen-framework';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: ErrorTrackingService },
    provideScreenFramework(),
    provideHttpClient(withInterceptors([apiInterceptor])),
    // Start-up picks the first page, once there is a session.
    provideRouter(appRoutes, withDisabledInitialNavigation()),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  ],
};
