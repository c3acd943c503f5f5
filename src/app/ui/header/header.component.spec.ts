import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

import type { HeaderConfig } from './header-config.model';
import { HeaderComponent } from './header.component';

it("holds the phone's back button while the page is busy, and never after", async () => {
  let holds = 0;
  const subscribeWithPriority = () => {
    holds += 1;
    return { unsubscribe: () => (holds -= 1) };
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: Platform, useValue: { backButton: { subscribeWithPriority } } },
      { provide: NavController, useValue: {} },
    ],
  });
  // Its children belong to the phone's screens.
  TestBed.overrideComponent(HeaderComponent, { set: { template: '', imports: [] } });
  const fixture = TestBed.createComponent(HeaderComponent);
  const holdsWith = async (config: HeaderConfig | null) => {
    fixture.componentRef.setInput('config', config);
    await fixture.whenStable();
    return holds;
  };

  expect(await holdsWith({ loading: true })).toBe(1);
  expect(await holdsWith({ loading: true, title: 'Still busy' })).toBe(1);
  expect(await holdsWith(null)).toBe(0);
  expect(await holdsWith({ loading: true })).toBe(1);
  fixture.destroy();
  expect(holds).toBe(0);
});
