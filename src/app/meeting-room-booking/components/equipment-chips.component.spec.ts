import { TestBed } from '@angular/core/testing';

import { EquipmentChipsComponent } from './equipment-chips.component';

it('screen readers say "No" before equipment that a room does not have', () => {
  const chips = TestBed.createComponent(EquipmentChipsComponent);
  chips.componentRef.setInput('room', {
    equipments: [{ title: 'TV screen' }],
    unavailableEquipments: [{ title: 'Whiteboard' }],
  });
  chips.detectChanges();
  const { textContent } = chips.nativeElement as HTMLElement;
  expect(textContent.replace(/\s+/g, ' ').trim()).toBe('TV screen No Whiteboard');
});
