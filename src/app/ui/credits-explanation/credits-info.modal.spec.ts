import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of, throwError } from 'rxjs';

import { CommonService } from '../../core/common/common.service';
import { GlobalService } from '../../core/common/global.service';
import { provideScreenFramework } from '../screen-framework';
import { CreditsInfoModalComponent } from './credits-info.modal';

it.each([
  ['the connection is lost', () => throwError(() => ({ status: 0 })), /internet connection/],
  [
    'the server refuses to send the explanation',
    () => of({ success: false, reason: 'Not today' }),
    /Not today/,
  ],
])('closes with an error message if %s', async (_, answer, reason) => {
  const presentToast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideScreenFramework(),
      provideRouter([]),
      { provide: CommonService, useValue: { getStructuredContent: answer } },
      { provide: GlobalService, useValue: { presentToast } },
    ],
  });
  const fixture = TestBed.createComponent(CreditsInfoModalComponent);
  const closed = new Promise((resolve) => {
    fixture.componentInstance.modalDidDismiss.subscribe(resolve);
  });
  fixture.autoDetectChanges();
  await closed;
  expect(presentToast).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(reason),
    expect.anything(),
  );
});
