/*
 * Checks which words CreditsInfoCtaComponent shows and reads out for three kinds of content: none,
 * bare text and an element.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { CreditsInfoCtaComponent } from './credits-info-cta.component';

@Component({
  imports: [CreditsInfoCtaComponent],
  template: `
    <app-credits-info-cta />
    <app-credits-info-cta>550 credits</app-credits-info-cta>
    <app-credits-info-cta><i>i</i></app-credits-info-cta>
  `,
})
class PricesComponent {}

it('tells screen readers "What Are Credits" if the link shows only an icon', async () => {
  const fixture = TestBed.createComponent(PricesComponent);
  fixture.autoDetectChanges();
  // The link learns about its content only after the first render, so the title appears in a later
  // one.
  await fixture.whenStable();
  const links = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  // Bare text is not a child element, so "550 credits" stands beside the title, while `<i>`
  // replaces it.
  expect(links.map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim())).toEqual([
    'What Are Credits',
    '550 credits What Are Credits',
    'i',
  ]);
  expect(links[2]!.getAttribute('aria-label')).toBe('What Are Credits');
});
