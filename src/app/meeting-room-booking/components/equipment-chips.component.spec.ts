import { TestBed } from '@angular/core/testing';

import { EquipmentChipsComponent } from './equipment-chips.component';

it('whoever listens can tell what a room lacks from what it has', () => {
  const chips = TestBed.createComponent(EquipmentChipsComponent);
  chips.componentRef.setInput('room', {
    equipments: [{ title: 'TV screen' }],
    unavailableEquipments: [{ title: 'Whiteboard' }],
  });
  chips.detectChanges();
  const { textContent } = chips.nativeElement as HTMLElement;
  expect(textContent.replace(/\s+/g, ' ').trim()).toBe('TV screen No Whiteboard');
});
