import { type ComponentFixture, TestBed } from '@angular/core/testing';

import type { FormFieldConfig } from './form.model';
import { FormsComponent } from './form.component';
import { FormService } from './form.service';
import { FormfieldsService } from './formfields.service';
import { fillUntouched } from './typed-fields';

function show(
  pick: (ready: FormfieldsService) => FormFieldConfig[],
  inputs: Record<string, unknown> = {},
) {
  const fields = pick(TestBed.inject(FormfieldsService));
  const form = TestBed.inject(FormService).createFormGroup(fields);
  const fixture = TestBed.createComponent(FormsComponent);
  for (const [name, value] of Object.entries({ fields, form, ...inputs })) {
    fixture.componentRef.setInput(name, value);
  }
  fixture.autoDetectChanges();
  return { fixture, form };
}

const boxes = ({ nativeElement }: ComponentFixture<unknown>) =>
  [...(nativeElement as HTMLElement).querySelectorAll('input')] as [HTMLInputElement];

function type(box: HTMLInputElement, text: string): void {
  box.value = text;
  box.dispatchEvent(new Event('input', { bubbles: true }));
}

async function messages(fixture: ComponentFixture<unknown>): Promise<(string | null)[]> {
  await fixture.whenStable();
  return [...(fixture.nativeElement as HTMLElement).querySelectorAll('p')].map(
    ({ textContent }) => textContent,
  );
}

describe('a form', () => {
  beforeEach(() => {
    document.body.replaceChildren();
  });

  it('shows no error while the member is typing, but shows the error when the member leaves the field', async () => {
    const { fixture } = show((ready) => [ready.getPhoneFieldConfig()]);
    const [phone] = boxes(fixture);

    phone.dispatchEvent(new Event('focus'));
    phone.dispatchEvent(new Event('blur'));
    expect(await messages(fixture)).toEqual([]);

    phone.dispatchEvent(new Event('focus'));
    type(phone, '98765');
    expect(await messages(fixture)).toEqual([]);
    phone.dispatchEvent(new Event('blur'));
    expect(await messages(fixture)).toEqual(['Enter a valid number.']);

    phone.dispatchEvent(new Event('focus'));
    expect(await messages(fixture)).toEqual([]);
    type(phone, '');
    phone.dispatchEvent(new Event('blur'));
    expect(await messages(fixture)).toEqual(['Mobile number is required.']);
  });

  it('hides the error when the member returns to a field, but not from screen readers', async () => {
    const { fixture } = show((ready) => [ready.getPhoneFieldConfig()]);
    const [phone] = boxes(fixture);
    const reason = () => phone.getAttribute('aria-description');
    type(phone, '98765');
    phone.dispatchEvent(new Event('blur'));
    await fixture.whenStable();
    expect(reason()).toBe('Enter a valid number.');
    phone.dispatchEvent(new Event('focus'));
    expect(await messages(fixture)).toEqual([]);
    expect(reason()).toBe('Enter a valid number.');
  });

  it.each([
    ['typed with a zero and a space', '098111 22255'.split(''), '9811122255'],
    ['typed with the country code', '919811122255'.split(''), '9811122255'],
    ['typed with one digit too many', '98111222557'.split(''), '9811122255'],
    ['pasted in two parts', ['+91 98111', ' 22255'], '9811122255'],
    ['pasted over another number', ['9845010001', '+91-98111-22255'], '9811122255'],
  ])('keeps the correct ten digits of a mobile number %s', async (_, pieces, number) => {
    const { fixture, form } = show((ready) => [ready.getPhoneFieldConfig()]);
    const [phone] = boxes(fixture) as HTMLInputElement[];
    for (const data of pieces) {
      const insertion = new InputEvent('beforeinput', { data, cancelable: true });
      if (phone?.dispatchEvent(insertion)) {
        type(phone, phone.value + data);
      }
    }
    phone?.dispatchEvent(new Event('blur'));
    await fixture.whenStable();
    expect(form.value).toEqual({ phone: number });
  });

  it.each([
    ['a digit is added to a phone number', '98450 1001', 8, 'insertText', ['984501001', 7]],
    [
      'the first digit of a phone number is deleted',
      '045010001',
      0,
      'deleteContentBackward',
      ['045010001', 0],
    ],
  ])('keeps the cursor in its place after %s', (_, text, caret, inputType, left) => {
    const { fixture } = show((ready) => [ready.getPhoneFieldConfig()]);
    const [phone] = boxes(fixture);
    phone.value = text;
    phone.setSelectionRange(caret, caret);
    phone.dispatchEvent(new InputEvent('input', { inputType }));
    expect([phone.value, phone.selectionStart]).toEqual(left);
  });

  it('shows no error for a wrong name that the app has filled in', async () => {
    const { fixture, form } = show((ready) => [ready.getNameFieldConfig()], {
      prefilledFormData: { name: 'Al' },
    });
    expect(await messages(fixture)).toEqual([]);
    expect(boxes(fixture)[0].value).toBe('Al');
    expect(form.valid).toBe(false);
  });

  it('accepts a GST number with spaces around it, and sends it without them', async () => {
    const { fixture, form } = show((ready) => [ready.getGSTFieldConfig()]);
    const [gst] = boxes(fixture);
    type(gst, ' 29ABCDE1234F1Z5 ');
    gst.dispatchEvent(new Event('blur'));
    expect(await messages(fixture)).toEqual([]);
    expect(form.value).toEqual({ gstNumber: '29ABCDE1234F1Z5' });
  });

  it('also sends the digits that the member types just before Enter', async () => {
    const { fixture, form } = show((ready) => [ready.getPhoneFieldConfig()]);
    const sent: unknown[] = [];
    fixture.componentInstance.enterClicked.subscribe(() => sent.push({ ...form.value }));
    const [phone] = boxes(fixture);
    document.body.append(fixture.nativeElement as HTMLElement);
    phone.focus();
    type(phone, '9876543210');
    expect(form.value).toEqual({ phone: null });
    phone.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter', bubbles: true }));
    expect(sent).toEqual([{ phone: '9876543210' }]);
    await fixture.whenStable();
    expect(document.activeElement).not.toBe(phone);
  });

  it('moves the focus to the first empty field when the member presses Enter in a valid field', async () => {
    const { fixture } = show((ready) => [
      ready.getNameFieldConfig(),
      ready.getEmailFieldConfig(),
      ready.getPhoneFieldConfig(),
    ]);
    document.body.append(fixture.nativeElement as HTMLElement);
    const [name, email, phone] = boxes(fixture) as HTMLInputElement[];
    const fill = (box: HTMLInputElement | undefined, text: string) => {
      box!.focus();
      type(box!, text);
      box!.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter', bubbles: true }));
    };
    fill(name, 'As');
    expect(document.activeElement, 'stays with what is wrong').toBe(document.body);
    fill(name, 'Asha Rao');
    expect(document.activeElement).toBe(email);
    email?.blur();
    expect(await messages(fixture)).toEqual([]);
    fill(phone, '9845010001');
    expect(document.activeElement).toBe(email);
    email?.blur();
    expect(await messages(fixture)).toEqual(['Email is required.']);
  });

  it("when the app fills in a field where the member has just typed, the app's value replaces the typed text", async () => {
    vi.useFakeTimers();
    try {
      const { fixture, form } = show((ready) => [ready.getEmailFieldConfig()]);
      const [email] = boxes(fixture);
      type(email, 'ash');
      form.setValue({ email: 'asha@example.com' });
      await vi.advanceTimersByTimeAsync(1000);
      expect(form.value).toEqual({ email: 'asha@example.com' });
      type(email, 'rao@example.com');
      await vi.advanceTimersByTimeAsync(200);
      expect(form.value).toEqual({ email: 'rao@example.com' });
    } finally {
      vi.useRealTimers();
    }
  });

  it.each([
    ['while the member is typing', false],
    ['when the member pauses after a word', true],
  ])('keeps the typed text if a late answer of the server arrives %s', async (_, isPause) => {
    const { fixture, form } = show((ready) => [ready.getNameFieldConfig()]);
    const [name] = boxes(fixture);
    type(name, 'Asha ');
    if (isPause) {
      document.dispatchEvent(new Event('pointerdown'));
    }
    fillUntouched(form, { name: 'Bela' });
    expect(name.value).toBe('Asha ');
    name.dispatchEvent(new Event('blur'));
    await fixture.whenStable();
    expect(form.value).toEqual({ name: 'Asha' });
  });

  it.each([
    [
      '0',
      ['Amount cannot be less than 1', 'Only numerical value is allowed.'],
      '"Amount cannot be less than 1"',
      'the amount 0',
    ],
    [
      '50000',
      ['Amount cannot be greater than 49999'],
      '"Amount cannot be greater than 49999"',
      'the amount 50000',
    ],
    [
      '1.5',
      ['Only numerical value is allowed.'],
      '"Only numerical value is allowed."',
      'the amount 1.5',
    ],
    ['49999', [], 'no error', 'the amount 49999'],
    ['', ['Amount is required.'], '"Amount is required."', 'an empty amount'],
  ])('shows $2 for $3', async (amount, expected) => {
    const { fixture } = show((ready) => [ready.getCreditFieldConfig()]);
    const [credit] = boxes(fixture);
    type(credit, amount);
    credit.dispatchEvent(new Event('blur'));
    expect(await messages(fixture)).toEqual(expected);
  });
});

it('the form for a one-time password is valid only if all four fields are filled', () => {
  const { form, formInputs } = TestBed.inject(FormService).createOTPFormGroup(
    TestBed.inject(FormfieldsService).getOtpFieldConfig(),
  );
  expect(formInputs).toEqual(['input1', 'input2', 'input3', 'input4']);
  form.setValue({ input1: '0', input2: '4', input3: '2', input4: '' });
  expect(form.valid).toBe(false);
  form.patchValue({ input4: '7' });
  expect(form.valid).toBe(true);
});

it('autofocus does not move the focus if the member is already in another field', () => {
  vi.useFakeTimers();
  const { fixture } = show((ready) => [
    { ...ready.getCompanyFieldConfig(), autofocus: true },
    ready.getGSTFieldConfig(),
  ]);
  document.body.append(fixture.nativeElement as HTMLElement);
  const [, second] = boxes(fixture) as HTMLInputElement[];
  second?.focus();
  vi.runAllTimers();
  vi.useRealTimers();
  expect(document.activeElement).toBe(second);
});
