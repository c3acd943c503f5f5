export {
  AngularDelegate,
  ConfigToken,
  IonBackButton,
  IonRouterOutlet,
  provideComponentInputBinding,
} from '@ionic/angular/common';
