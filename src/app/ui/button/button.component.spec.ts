/*
 * Checks which taps ButtonComponent lets through, first while an action is running and then while
 * a form is invalid. `show` draws the button with the given inputs. The first test settles the
 * action's promises by hand, so it decides how long the button stays busy.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, Validators } from '@angular/forms';

import { ButtonComponent } from './button.component';

function show(inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(ButtonComponent);
  // A `field` among the inputs replaces the default one as a whole, because the later spread wins.
  for (const [name, value] of Object.entries({ field: { label: 'Pay' }, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.detectChanges();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  return { fixture, button };
}

describe('a button that acts', () => {
  it('runs its action only once when the member taps several times quickly', async () => {
    const runs: { end: () => void; fail: (reason: Error) => void }[] = [];
    // Each run stays open until the test calls its `end` or `fail`.
    const action = () =>
      new Promise<void>((end, fail) => {
        runs.push({ end, fail });
      });
    const { fixture, button } = show({ action });

    const first = fixture.componentInstance.tap(new Event('click'));
    // The member taps again before the screen shows that the button is busy.
    button.click();
    void fixture.componentInstance.tap(new Event('keyup'));
    // `runAction` sets `isActing` before it awaits, so the later taps find the button busy without
    // a redraw.
    expect(runs).toHaveLength(1);
    await fixture.whenStable();
    expect(button.ariaDisabled).toBe('true');
    expect(button.textContent).not.toContain('Pay');

    runs[0]!.fail(new Error('no network'));
    // The error reaches the caller of `tap`, while the `finally` in `runAction` makes the button
    // usable again.
    await expect(first).rejects.toThrow('no network');
    await fixture.whenStable();
    expect(button.ariaDisabled).toBeNull();
    button.click();
    expect(runs).toHaveLength(2);
  });

  it('ignores taps until its form is valid', async () => {
    const phone = new FormControl('', Validators.required);
    const { fixture, button } = show({ form: new FormGroup({ phone }) });
    const taps: Event[] = [];
    fixture.componentInstance.btnClick.subscribe((event) => taps.push(event));
    // The form reaches `isFormInvalid` through `toObservable`, which emits from an effect. Until
    // then the button counts its form as valid.
    await fixture.whenStable();
    button.click();
    expect(taps).toHaveLength(0);

    phone.setValue('9876543210');
    await fixture.whenStable();
    button.click();
    expect(taps).toHaveLength(1);
  });
});
