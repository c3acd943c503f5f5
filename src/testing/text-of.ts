import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

/** Draws a component, returns its text and removes it again. */
export function textOf(component: Type<unknown>, inputs: object = {}): string {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.detectChanges();
  const text = (fixture.nativeElement as HTMLElement).textContent;
  fixture.destroy();
  return text;
}
