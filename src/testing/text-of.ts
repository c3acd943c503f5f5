import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

/** Draws a component, returns its text and the descriptions of its pictures, and removes it again. */
export function textOf(component: Type<unknown>, inputs: object = {}): string {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  const descriptions = [...element.querySelectorAll('img')].map(({ alt }) => alt);
  const text = [element.textContent, ...descriptions.filter(Boolean)].join(' ');
  fixture.destroy();
  return text;
}
