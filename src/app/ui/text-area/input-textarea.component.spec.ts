import { TestBed } from '@angular/core/testing';

import { InputTextareaComponent } from './input-textarea.component';

it('highlights the character counter when the text reaches the limit', () => {
  const fixture = TestBed.createComponent(InputTextareaComponent);
  const element = fixture.nativeElement as HTMLElement;
  const show = (value: string, maxlength?: number) => {
    const config = { name: 'text', placeholder: 'Comment', rows: 5, maxlength };
    fixture.componentRef.setInput('config', config);
    fixture.componentRef.setInput('value', value);
    fixture.detectChanges();
    const counter = element.querySelector('p');
    return counter && [counter.textContent, counter.classList.contains('full')];
  };
  expect(show('', 5)).toEqual(['0 / 5', false]);

  const typed: string[] = [];
  fixture.componentInstance.valueChange.subscribe((text) => typed.push(text));
  const field = element.querySelector('textarea')!;
  field.value = 'Quiet';
  field.dispatchEvent(new Event('input'));
  fixture.detectChanges();
  expect(typed).toEqual(['Quiet']);
  expect(element.querySelector('p')!.textContent).toBe('0 / 5');
  expect(show('Quiet', 5)).toEqual(['5 / 5', true]);
  expect(show('Quiet')).toBeNull();
});
