import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { FilterType } from './filter.model';
import { FilterChipsComponent } from './filter-chips.component';

it('active filters come first when the row of filters appears, and no button moves when the member changes a filter later', () => {
  const fixture = TestBed.createComponent(FilterChipsComponent);
  const show = (...on: string[]): string[] => {
    const filters = ['Amenities', 'Premier', 'Free trial'].map((label) => ({
      id: label,
      title: label,
      type: FilterType.BOOLEAN,
      selected: on.includes(label) ? label : undefined,
      data: [{ id: label, title: label }],
    }));
    fixture.componentRef.setInput('filters', filters);
    fixture.detectChanges();
    const chips = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
    return [...chips].map(({ textContent }) => textContent.trim());
  };
  const order = ['Free trial', 'Amenities', 'Premier'];
  expect(show('Free trial')).toEqual(order);
  expect(show('Premier')).toEqual(order);
});
