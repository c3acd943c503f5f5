import { afterNextRender, DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';

import { countOverlayClosings } from '../../core/overlays/overlays';
import { DraftsService } from '../../core/session/drafts.service';
import { type ModalClosing, wasClosedWithoutButton } from '../sheet/modal-closing';

const typedFields = (form: FormGroup) =>
  Object.entries(form.controls)
    .filter(([, { dirty }]) => dirty)
    .map(([name, { value }]) => [name, value as unknown] as const);

/** Writes known values into the form, except into fields that are already marked as changed. */
export function fillUntouched(form: FormGroup, known: Readonly<Record<string, unknown>>): void {
  const untouched = Object.entries(known).filter(([name]) => form.get(name)?.pristine);
  form.patchValue(Object.fromEntries(untouched));
  // A known value may be invalid here. Its field must show that, or the member cannot see why the button is disabled.
  for (const control of Object.values(form.controls)) {
    if (control.value && control.invalid) {
      control.markAsDirty();
    }
  }
}

/**
 * Keeps the typed text for the next time if something closes the form too early, for example the end of the session or
 * a tap beside the sheet. After saving, call the returned function: it deletes the text.
 */
export function keepTyped(form: FormGroup, place: string): () => void {
  const drafts = inject(DraftsService);
  const typed = JSON.parse(drafts.read(place) || '{}') as Record<string, unknown>;
  for (const [name, value] of Object.entries(typed)) {
    form.get(name)?.setValue(value);
    form.get(name)?.markAsDirty();
  }
  form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
    drafts.write(place, JSON.stringify(Object.fromEntries(typedFields(form))));
  });
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let overlayClosings = countOverlayClosings();
  host.addEventListener('ionViewWillEnter', () => {
    overlayClosings = countOverlayClosings();
  });
  let mayBeMistake = false;
  // Look for the sheet now, because Ionic moves it out of `host` when it opens.
  afterNextRender(() => {
    const sheet = host.querySelector('ion-modal') ?? host.closest('ion-modal');
    sheet?.addEventListener('ionModalWillDismiss', (event) => {
      mayBeMistake = wasClosedWithoutButton((event as CustomEvent<ModalClosing>).detail);
    });
  });
  inject(DestroyRef).onDestroy(() => {
    if (!mayBeMistake && countOverlayClosings() === overlayClosings) {
      drafts.write(place, '');
    }
  });
  return () => {
    form.markAsPristine();
    drafts.write(place, '');
  };
}
