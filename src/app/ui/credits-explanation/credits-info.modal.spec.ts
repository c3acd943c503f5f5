import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of, throwError } from 'rxjs';

import { CommonService } from '../../core/common/common.service';
import { provideScreenFramework } from '../screen-framework';
import { CreditsInfoModalComponent } from './credits-info.modal';

it.each([
  ['fails at once', () => throwError(() => new Error('no network'))],
  ['is refused', () => of({ success: false })],
])('closes by itself when the explanation %s, also while it still opens', async (_, answer) => {
  TestBed.configureTestingModule({
    providers: [
      provideScreenFramework(),
      provideRouter([]),
      { provide: CommonService, useValue: { getStructuredContent: answer } },
    ],
  });
  const fixture = TestBed.createComponent(CreditsInfoModalComponent);
  const closed = new Promise((resolve) => {
    fixture.componentInstance.modalDidDismiss.subscribe(resolve);
  });
  fixture.autoDetectChanges();
  await closed;
});
