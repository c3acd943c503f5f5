import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  Injector,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import {
  provideRouter,
  RouteReuseStrategy,
  withDisabledInitialNavigation,
  withPreloading,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';

import { LOAD_PURCHASES } from '../../checkout/purchase';
import { apiInterceptor } from '../../core/api/api-interceptor';
import { earlyAnswersInterceptor } from '../../core/api/early-answers-interceptor';
import { FirstScreenService } from '../../core/speed/first-screen.service';
import { headStart } from '../../core/speed/head-start';
import { ErrorTrackingService } from '../../core/errors/error-tracking.service';
import { OPEN_SIGN_IN } from '../../core/session/open-sign-in';
import type { LoginOriginType } from '../../core/session/session.model';
import { appRoutes } from '../routes/app.routes';
import { provideScreenFramework } from '../../ui/screen-framework';
import { IdlePreloadingStrategy } from './idle-preloading-strategy';

export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: ErrorTrackingService },
    provideScreenFramework(),
    // Keep the styles of skeletons and the like: if they came and went, the browser would style the whole page again.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    provideHttpClient(withInterceptors([apiInterceptor, earlyAnswersInterceptor])),
    {
      provide: OPEN_SIGN_IN,
      useFactory: () => {
        const injector = inject(Injector);
        return async (type?: LoginOriginType) => {
          const { openLoginModal } = await import('../../sign-in/open-login-modal');
          await openLoginModal(injector, { type });
        };
      },
    },
    {
      provide: LOAD_PURCHASES,
      useValue: async () => (await import('../purchases')).purchases,
    },
    // Wait until `head-start.ts` has sent its calls. Otherwise the app could send the same ones again.
    provideAppInitializer(() => headStart.callsSent),
    provideAppInitializer(() => {
      const injector = inject(Injector);
      void inject(FirstScreenService).shown.then(async () => {
        const { PaymentRetryService } =
          await import('../../checkout/payment/payment-retry.service');
        injector.get(PaymentRetryService).start();
      });
    }),
    // The router opens no page at first, because start-up chooses the first one.
    provideRouter(
      appRoutes,
      withDisabledInitialNavigation(),
      withPreloading(IdlePreloadingStrategy),
    ),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
  ],
};
