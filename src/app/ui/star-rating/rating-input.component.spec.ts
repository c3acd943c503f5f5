import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';

import { CommonIconsUrls } from '../../core/constants/common-icons';
import { IconComponent } from '../icon/icon.component';
import { RatingInputComponent, type RatingInputConfig } from './rating-input.component';

it.each<[number | undefined, RatingInputConfig | null | undefined, string, number[], string]>([
  [undefined, undefined, '☆☆☆☆☆', [2], 'if the rating and config are undefined'],
  [3.5, { size: 'small' }, '★★★☆☆', [2], 'for the rating 3.5 (only whole stars)'],
  [9, { max: 3 }, '★★★', [2], 'for the rating 9 if `max` is 3'],
  [4, { readonly: true }, '★★★★☆', [], 'for the rating 4 if `readonly` is true'],
])('shows $2 $4', (value, config, drawn, told) => {
  const fixture = TestBed.createComponent(RatingInputComponent);
  fixture.componentRef.setInput('value', value);
  fixture.componentRef.setInput('config', config);
  fixture.detectChanges();
  const stars = fixture.debugElement
    .queryAll(By.directive(IconComponent))
    .map(({ componentInstance }) => (componentInstance as IconComponent).src());
  expect(stars.map((src) => (src === CommonIconsUrls.STAR_FILLED ? '★' : '☆')).join('')).toBe(
    drawn,
  );

  const ratings: number[] = [];
  fixture.componentInstance.valueChange.subscribe((rating) => ratings.push(rating));
  (fixture.nativeElement as HTMLElement).querySelectorAll('button')[1]!.click();
  expect(ratings).toEqual(told);
});
