import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';

@Component({
  selector: 'app-area-to-come',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent],
  template: `
    <ion-content>
      <div class="stack">
        <img src="assets/images/no-result-found.svg" alt="" width="160" height="160" />
        <h1>{{ area }}</h1>
        <p>This part of the app is on its way.</p>
        <button type="button" (click)="goBack()">Go back</button>
      </div>
    </ion-content>
  `,
  styles: `
    .stack {
      min-height: 100%;
      align-items: center;
      justify-content: center;
      gap: var(--app-space-2);
      padding: var(--app-space-6) var(--app-space-4);
      text-align: center;
    }
    h1 {
      margin: var(--app-space-2) 0 0;
      font: var(--app-type-title);
      color: var(--ion-color-secondary);
    }
    p {
      margin: 0;
      font: var(--app-type-body);
      color: var(--app-ink-2);
    }
    button {
      min-height: var(--app-touch);
      padding: 0 var(--app-space-4);
      border: 0;
      background: none;
      font: var(--app-type-name);
      color: var(--ion-color-primary);
    }
  `,
})
export default class AreaToComePage {
  protected readonly area = String(inject(ActivatedRoute).snapshot.data['area']);
  private readonly pages = inject(NavController);

  protected goBack(): void {
    void this.pages.pop();
  }
}
