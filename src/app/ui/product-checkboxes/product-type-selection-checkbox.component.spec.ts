import { TestBed } from '@angular/core/testing';

import { ProductTypeSelectionCheckboxComponent } from './product-type-selection-checkbox.component';

it('does not let the member deselect the only selected product', async () => {
  const fixture = TestBed.createComponent(ProductTypeSelectionCheckboxComponent);
  fixture.autoDetectChanges();
  const asked: string[][] = [];
  fixture.componentInstance.valueChange.subscribe((products) => asked.push(products));
  const [desks, rooms] = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')] as [
    HTMLButtonElement,
    HTMLButtonElement,
  ];
  const ticked = () => [desks, rooms].map((box) => box.getAttribute('aria-checked'));
  const giveBack = async () => {
    fixture.componentRef.setInput('value', asked.at(-1));
    await fixture.whenStable();
  };

  desks.click();
  await fixture.whenStable();
  expect(ticked()).toEqual(['true', 'true']);
  await giveBack();
  expect(ticked()).toEqual(['false', 'true']);
  rooms.click();
  desks.click();
  await giveBack();
  expect(ticked()).toEqual(['true', 'true']);
  expect(asked).toEqual([['MEETING_ROOM'], ['MEETING_ROOM', 'INDIVIDUAL']]);
});
