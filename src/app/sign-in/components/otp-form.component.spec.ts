import { TestBed } from '@angular/core/testing';

import { OtpFormFactory } from '../otp-form-factory';
import { OtpFormComponent } from './otp-form.component';

function show() {
  const config = TestBed.inject(OtpFormFactory).forNumber('9845010001');
  const fixture = TestBed.createComponent(OtpFormComponent);
  fixture.componentRef.setInput('config', config);
  fixture.autoDetectChanges();
  const element = fixture.nativeElement as HTMLElement;
  document.body.replaceChildren(element);
  const boxes = [...element.querySelectorAll('input')];
  let entered = 0;
  fixture.componentInstance.enterClicked.subscribe(() => (entered += 1));
  const box = (index: number): HTMLInputElement => {
    const found = boxes[index];
    if (!found) throw new Error(`No box ${index}`);
    return found;
  };
  return {
    fixture,
    box,
    texts: () => boxes.map(({ value }) => value || '_').join(''),
    focused: () => boxes.findIndex((one) => one === document.activeElement),
    entered: () => entered,
    type: (index: number, value: string) => {
      box(index).focus();
      box(index).value = value;
      box(index).dispatchEvent(new Event('input'));
    },
    backspace: () => {
      const from = document.activeElement as HTMLInputElement;
      const key = new KeyboardEvent('keydown', { key: 'Backspace', cancelable: true });
      if (from.dispatchEvent(key) && from.value) {
        from.value = '';
        from.dispatchEvent(new Event('input'));
      }
    },
  };
}

describe('the boxes for a one-time password', () => {
  it.each([
    ['7 in the first box', 0, '7', '7___', 1, 0],
    ['78 in the second box, because only a whole code fills several boxes', 1, '78', '_7__', 2, 0],
    ['the letter x in the second box', 1, 'x', '____', 1, 0],
    ['7 in the last box', 3, '7', '___7', 3, 1],
    ['the whole code 0427 in the third box', 2, '0427', '0427', 2, 1],
    ['the code 0427 with spaces', 0, ' 04 27 ', '0427', 0, 1],
    ['the sentence "Your code is 0427."', 0, 'Your code is 0427.', '0427', 0, 1],
    ['the code ۰۴۲۷ from an Urdu keyboard', 0, '۰۴۲۷', '0427', 0, 1],
    ['042799, which has two digits too many', 0, '042799', '0427', 0, 0],
  ])('contain "$3" after the member enters %s', (_what, index, typed, texts, focused, entered) => {
    const form = show();
    form.type(index, typed);
    expect([form.texts(), form.focused(), form.entered()]).toEqual([texts, focused, entered]);
  });

  it('replace the old digit when the member types a new digit in the same box', () => {
    const form = show();
    form.type(0, '1');
    form.box(0).value = '12';
    form.box(0).dispatchEvent(new InputEvent('input', { data: '2' }));
    expect(form.texts()).toBe('2___');
  });

  it('delete the old digit when the member pastes a code into the same box', () => {
    const form = show();
    form.type(0, '9');
    form.box(0).dispatchEvent(new Event('paste'));
    expect(form.box(0).value).toBe('');
  });

  it.each([
    [0, 'first'],
    [3, 'last'],
  ])(
    'select the first digit after a wrong code in the $1 box, so that typing replaces it',
    (index) => {
      const form = show();
      form.type(index, '0427');
      form.fixture.componentInstance.config().refusals?.set(1);
      form.fixture.detectChanges();
      const { selectionStart, selectionEnd } = form.box(0);
      expect([form.texts(), form.focused(), selectionStart, selectionEnd]).toEqual([
        '0427',
        0,
        0,
        1,
      ]);
    },
  );

  it('lose one digit for each Backspace, from right to left', () => {
    const form = show();
    form.type(0, '0427');
    form.box(3).focus();
    const steps = [1, 2, 3].map(() => {
      form.backspace();
      return [form.texts(), form.focused()];
    });
    expect(steps).toEqual([
      ['042_', 2],
      ['04__', 1],
      ['0___', 0],
    ]);
  });

  it('are empty again when the member types one digit and then presses Backspace', () => {
    const form = show();
    form.type(0, '7');
    form.backspace();
    expect([form.texts(), form.focused()]).toEqual(['____', 0]);
  });

  it('close a visible message when the member types a digit', () => {
    const form = show();
    const dismiss = vi.fn();
    document.body.append(Object.assign(document.createElement('ion-toast'), { dismiss }));
    form.box(0).focus();
    expect(dismiss).not.toHaveBeenCalled();
    form.type(0, '7');
    expect(dismiss).toHaveBeenCalled();
  });

  it('get the focus automatically, unless the member is already typing', () => {
    vi.useFakeTimers();
    try {
      const idle = show();
      vi.advanceTimersByTime(400);
      expect(idle.focused()).toBe(0);

      const busy = show();
      busy.type(0, '0');
      vi.advanceTimersByTime(400);
      expect(busy.focused()).toBe(1);
    } finally {
      vi.useRealTimers();
    }
  });
});
