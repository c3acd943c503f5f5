import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';

import { DraftsService } from '../../core/common/drafts.service';
import { countInterruptions } from '../../core/common/overlays';

const typedFields = (form: FormGroup) =>
  Object.entries(form.controls)
    .filter(([, { dirty }]) => dirty)
    .map(([name, { value }]) => [name, value as unknown] as const);

/** Fills in what is known, but for what the member has changed already. */
export function fillUntouched(form: FormGroup, known: Readonly<Record<string, unknown>>): void {
  form.patchValue({ ...known, ...Object.fromEntries(typedFields(form)) });
  // What comes from elsewhere may not do here: the member has to see why nothing can be saved.
  for (const control of Object.values(form.controls)) {
    if (control.value && control.invalid) {
      control.markAsDirty();
    }
  }
}

/** What was typed outlives a message and the end of the session; whoever leaves on their own gives it up. */
export function keepTyped(form: FormGroup, place: string): void {
  const drafts = inject(DraftsService);
  const typed = JSON.parse(drafts.read(place) || '{}') as Record<string, unknown>;
  for (const [name, value] of Object.entries(typed)) {
    form.get(name)?.setValue(value);
    form.get(name)?.markAsDirty();
  }
  form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
    drafts.write(place, JSON.stringify(Object.fromEntries(typedFields(form))));
  });
  let interruptions = countInterruptions();
  inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener(
    'ionViewWillEnter',
    () => {
      interruptions = countInterruptions();
    },
  );
  inject(DestroyRef).onDestroy(() => {
    if (countInterruptions() === interruptions) {
      drafts.write(place, '');
    }
  });
}
