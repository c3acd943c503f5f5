import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { CarouselComponent } from './carousel.component';

@Component({
  imports: [CarouselComponent],
  template: `
    <app-carousel [slides]="['This week', 'Next week', 'Later']" [drawsAhead]="false">
      <ng-template let-week>
        <button type="button">{{ week }}</button>
      </ng-template>
    </app-carousel>
  `,
})
class WeeksComponent {}

it('if `drawsAhead` is false, the next slide is empty at first, and the carousel fills it when the focus enters the current slide', async () => {
  const fixture = TestBed.createComponent(WeeksComponent);
  await fixture.whenStable();
  const weeks = [...(fixture.nativeElement as HTMLElement).getElementsByClassName('slide')];
  const [first] = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
  expect(weeks.map(textOf)).toEqual(['This week', '', '']);
  first?.dispatchEvent(new FocusEvent('focusin', { bubbles: true }));
  await fixture.whenStable();
  expect(weeks.map(textOf)).toEqual(['This week', 'Next week', '']);
});

const textOf = ({ textContent }: Element): string => textContent.trim();
