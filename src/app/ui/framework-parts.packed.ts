/** Exported file by file: the index of the package would load forms, modals and popovers at the start of the app. */
export { IonBackButton } from '@ionic/angular/dist/common/directives/navigation/back-button';
export {
  IonRouterOutlet,
  provideComponentInputBinding,
} from '@ionic/angular/dist/common/directives/navigation/router-outlet';
export { AngularDelegate } from '@ionic/angular/dist/common/providers/angular-delegate';
export { ConfigToken } from '@ionic/angular/dist/common/providers/config';
