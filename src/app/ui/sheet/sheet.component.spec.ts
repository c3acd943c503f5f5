import { TestBed } from '@angular/core/testing';

import { provideScreenFramework } from '../screen-framework';
import { SheetComponent } from './sheet.component';

it('a sheet closes together with its page, even if the sheet is just opening', async () => {
  TestBed.configureTestingModule({ providers: [provideScreenFramework()] });
  const fixture = TestBed.createComponent(SheetComponent);
  const modal = (fixture.nativeElement as HTMLElement).querySelector('ion-modal')!;
  fixture.autoDetectChanges();
  const gone = new Promise((resolve) => {
    modal.addEventListener('didDismiss', resolve);
  });
  await new Promise((resolve) => {
    modal.addEventListener('willPresent', resolve);
  });
  fixture.destroy();
  await gone;
  expect(document.querySelector('ion-modal')).toBeNull();
});

it('two sheets open at the same moment without an error', async () => {
  TestBed.configureTestingModule({ providers: [provideScreenFramework()] });
  const errors: unknown[] = [];
  window.addEventListener('error', ({ error }) => errors.push(error));
  const sheets = [SheetComponent, SheetComponent].map((sheet) => {
    const fixture = TestBed.createComponent(sheet);
    const modal = (fixture.nativeElement as HTMLElement).querySelector('ion-modal')!;
    fixture.autoDetectChanges();
    return new Promise((resolve) => {
      modal.addEventListener('didPresent', () => {
        setTimeout(resolve);
      });
    });
  });
  await Promise.all(sheets);
  expect(errors).toEqual([]);
});
