import { afterNextRender, DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FormGroup } from '@angular/forms';

import { DraftsService } from '../../core/common/drafts.service';
import { countInterruptions } from '../../core/common/overlays';
import { isSlip, type ModalClosing } from '../sheet/modal-closing';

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

/**
 * What was typed outlives a message, the end of the session and a tap beside its sheet; whoever leaves on their
 * own gives it up. Once it is saved, call what this gives back: the message may come while the page is leaving.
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
  let interruptions = countInterruptions();
  host.addEventListener('ionViewWillEnter', () => {
    interruptions = countInterruptions();
  });
  let wasSlip = false;
  // Before it opens, which takes it out of its host.
  afterNextRender(() => {
    const sheet = host.querySelector('ion-modal') ?? host.closest('ion-modal');
    sheet?.addEventListener('ionModalWillDismiss', (event) => {
      wasSlip = isSlip((event as CustomEvent<ModalClosing>).detail);
    });
  });
  inject(DestroyRef).onDestroy(() => {
    if (!wasSlip && countInterruptions() === interruptions) {
      drafts.write(place, '');
    }
  });
  return () => {
    form.markAsPristine();
    drafts.write(place, '');
  };
}
