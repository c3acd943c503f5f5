/*
 * Checks how CreditsInfoModalComponent deals with a failed request and with the links in its text.
 * CommonService is replaced by one that answers at once, and the services for messages, pages and
 * the browser by spies. The first test waits for the sheet to close, the second taps the drawn
 * links.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { of, throwError } from 'rxjs';

import { CommonService } from '../../core/common/common.service';
import { GlobalService } from '../../core/common/global.service';
import { BrowserService } from '../../core/device/browser.service';
import { provideScreenFramework } from '../screen-framework';
import { CreditsInfoModalComponent } from './credits-info.modal';

// The first failure arrives as an error of the observable, the second as an ordinary reply with
// `success: false`. Both must end in a message and a closed sheet.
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
  // Subscribes before change detection starts the request, because an output does not repeat an
  // event for late subscribers.
  const closed = new Promise((resolve) => {
    fixture.componentInstance.modalDidDismiss.subscribe(resolve);
  });
  fixture.autoDetectChanges();
  // If the sheet never closes, the test fails here by running out of time.
  await closed;
  expect(presentToast).toHaveBeenCalledExactlyOnceWith(
    expect.stringMatching(reason),
    expect.anything(),
  );
});

it('opens links in the app, but external links in the browser', async () => {
  const navigateForward = vi.fn();
  const open = vi.fn();
  const link = (text: string, url: string, isExternal: boolean) => ({
    type: 'LINK',
    data: { text, url, isExternal },
  });
  const content = [link('Add credits', '/wallet', false), link('Prices', 'https://a.test', true)];
  const reply = { success: true, data: { content } };
  TestBed.configureTestingModule({
    providers: [
      provideScreenFramework(),
      { provide: CommonService, useValue: { getStructuredContent: () => of(reply) } },
      { provide: NavController, useValue: { navigateForward } },
      { provide: BrowserService, useValue: { open } },
    ],
  });
  await TestBed.createComponent(CreditsInfoModalComponent).whenStable();
  const tap = (text: string) => {
    // Searches the whole document, so the test does not depend on where the sheet places its
    // content.
    const buttons = [...document.querySelectorAll('button')];
    buttons.find(({ textContent }) => textContent.trim() === text)!.click();
  };
  // The external link comes first because it leaves the sheet open. The other one closes it, and
  // its buttons might then be gone.
  tap('Prices');
  expect(open).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ url: 'https://a.test' }));
  expect(navigateForward).not.toHaveBeenCalled();
  tap('Add credits');
  expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/wallet');
});
