import { Component, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';

import { closeOverlays } from '../../core/overlays/overlays';
import { provideScreenFramework } from '../screen-framework';
import { SheetComponent } from '../sheet/sheet.component';
import { keepTyped } from './typed-fields';

@Component({ imports: [SheetComponent], template: '<app-sheet />' })
class NoteSheet {
  readonly form = new FormGroup({ note: new FormControl('') });
  readonly sheet = viewChild.required(SheetComponent);
  readonly endDraft = keepTyped(this.form, 'note');
}

const show = () => {
  const fixture = TestBed.createComponent(NoteSheet);
  fixture.autoDetectChanges();
  return fixture;
};

it.each([
  ['is restored if the sheet was closed by a tap outside', 'backdrop', 'Tea'],
  ['is restored if the member had dragged the sheet down', 'gesture', 'Tea'],
  ['is restored if the sheet was closed by a push message', undefined, 'Tea'],
  ['is not restored if the sheet was closed by a tap on its cross', 'CANCEL', ''],
])('when a sheet opens again, the typed text %s', async (_, role, expected) => {
  TestBed.configureTestingModule({ providers: [provideScreenFramework()] });
  const fixture = show();
  const { form, sheet } = fixture.componentInstance;
  form.controls.note.markAsDirty();
  form.setValue({ note: 'Tea' });
  await (role ? sheet().close(undefined, role) : closeOverlays());
  fixture.destroy();
  expect(show().componentInstance.form.value).toEqual({ note: expected });
});

it('when a sheet opens again, the typed text is not restored if the member had saved it', async () => {
  TestBed.configureTestingModule({ providers: [provideScreenFramework()] });
  const type = async (isSaved: boolean, note: string) => {
    const fixture = show();
    const { form, endDraft } = fixture.componentInstance;
    const before = form.value.note;
    form.controls.note.markAsDirty();
    form.setValue({ note });
    if (isSaved) endDraft();
    form.updateValueAndValidity();
    await closeOverlays();
    fixture.destroy();
    return before;
  };
  await type(true, 'Tea');
  expect(await type(false, 'Milk')).toBe('');
  expect(await type(true, 'Sugar')).toBe('Milk');
});
