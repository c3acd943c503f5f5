import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { AccordionGroupComponent } from './accordion-group.component';
import { AccordionComponent } from './accordion.component';

@Component({
  imports: [AccordionComponent, AccordionGroupComponent],
  template: `
    <app-accordion-group>
      <app-accordion>
        <b header>One</b>
        <p content></p>
      </app-accordion>
      <app-accordion [showToggleIcon]="false">
        <b header>Two</b>
        <p content></p>
      </app-accordion>
    </app-accordion-group>
  `,
})
class QuestionsComponent {}

it('closes the open item when the member taps another item', async () => {
  const fixture = TestBed.createComponent(QuestionsComponent);
  await fixture.whenStable();
  const headers = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  const tap = async (index: number) => {
    headers[index]!.click();
    await fixture.whenStable();
    return headers.map((header) => header.ariaExpanded);
  };

  expect(await tap(0)).toEqual(['true', 'false']);
  expect(await tap(1)).toEqual(['false', 'true']);
  expect(await tap(1)).toEqual(['false', 'false']);
});
