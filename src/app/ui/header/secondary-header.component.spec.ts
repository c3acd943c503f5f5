import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonHeader } from '@ionic/angular/ion-header';

import { SecondaryHeaderComponent } from './secondary-header.component';

@Component({
  imports: [IonHeader, SecondaryHeaderComponent],
  template: `
    <ion-header><app-secondary-header heading="Fixed" /></ion-header>
    <app-secondary-header heading="Scrolling" />
  `,
})
class TestPage {}

it('on an iPhone, a heading can move into the top bar during scrolling, unless the top bar already contains it', () => {
  vi.stubGlobal('Ionic', { platforms: ['ios'] });
  const page = TestBed.createComponent(TestPage);
  page.detectChanges();
  const titles = (page.nativeElement as HTMLElement).querySelectorAll('h1');
  expect(Array.from(titles, (title) => [title.textContent, !!title.closest('[collapse]')])).toEqual(
    [
      ['Fixed', false],
      ['Scrolling', true],
    ],
  );
  vi.unstubAllGlobals();
});
