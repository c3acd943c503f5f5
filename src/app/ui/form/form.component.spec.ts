import { type ComponentFixture, TestBed } from '@angular/core/testing';

import type { FormFieldConfig } from './form.model';
import { FormsComponent } from './form.component';
import { FormService } from './form.service';
import { FormfieldsService } from './formfields.service';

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
  box.dispatchEvent(new Event('input'));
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

  it('says what is wrong only after the member has changed and left a field', async () => {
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

  it('tells a screen reader why a field is wrong, also to who comes back to it', async () => {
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
    ['typed with a zero and spaces', '098111 22255'.split(''), '9811122255'],
    ['typed with the country code', '919811122255'.split(''), '9811122255'],
    ['with a digit too many', '98111222557'.split(''), '9811122255'],
    ['pasted in two pieces', ['+91 98111', ' 22255'], '9811122255'],
    ['pasted over another', ['9845010001', '+91-98111-22255'], '9811122255'],
  ])('takes a mobile number %s', async (_, pieces, number) => {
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
    ['is put in', '98450 1001', 8, 'insertText', ['984501001', 7]],
    ['takes the place of the first', '045010001', 0, 'deleteContentBackward', ['045010001', 0]],
  ])('leaves the caret where another digit %s', (_, text, caret, inputType, left) => {
    const { fixture } = show((ready) => [ready.getPhoneFieldConfig()]);
    const [phone] = boxes(fixture);
    phone.value = text;
    phone.setSelectionRange(caret, caret);
    phone.dispatchEvent(new InputEvent('input', { inputType }));
    expect([phone.value, phone.selectionStart]).toEqual(left);
  });

  it('keeps quiet about what the app filled in itself', async () => {
    const { fixture, form } = show((ready) => [ready.getNameFieldConfig()], {
      prefilledFormData: { name: 'Al' },
    });
    expect(await messages(fixture)).toEqual([]);
    expect(boxes(fixture)[0].value).toBe('Al');
    expect(form.valid).toBe(false);
  });

  it('sends with Enter what was typed a moment before', async () => {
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

  it('leads with Enter to what is still missing, and names what was passed over', async () => {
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

  it('lets no text still on its way overwrite what the app fills in', async () => {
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
    ['0', ['Amount cannot be less than 1', 'Only numerical value is allowed.']],
    ['50000', ['Amount cannot be greater than 49999']],
    ['1.5', ['Only numerical value is allowed.']],
    ['49999', []],
    ['', ['Amount is required.']],
  ])('answers an amount of "%s" with %j', async (amount, expected) => {
    const { fixture } = show((ready) => [ready.getCreditFieldConfig()]);
    const [credit] = boxes(fixture);
    type(credit, amount);
    credit.dispatchEvent(new Event('blur'));
    expect(await messages(fixture)).toEqual(expected);
  });
});

it('asks for a code with one required box for each character', () => {
  const { form, formInputs } = TestBed.inject(FormService).createOTPFormGroup(
    TestBed.inject(FormfieldsService).getOtpFieldConfig(),
  );
  expect(formInputs).toEqual(['input1', 'input2', 'input3', 'input4']);
  form.setValue({ input1: '0', input2: '4', input3: '2', input4: '' });
  expect(form.valid).toBe(false);
  form.patchValue({ input4: '7' });
  expect(form.valid).toBe(true);
});

it('takes nobody out of the field that they are in already', () => {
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
