/** Export these parts file by file. The package's index would also load forms, modals and popovers at the start. */
export { IonBackButton } from '@ionic/angular/dist/common/directives/navigation/back-button';
export {
  IonRouterOutlet,
  provideComponentInputBinding,
} from '@ionic/angular/dist/common/directives/navigation/router-outlet';
export { AngularDelegate } from '@ionic/angular/dist/common/providers/angular-delegate';
export { ConfigToken } from '@ionic/angular/dist/common/providers/config';
