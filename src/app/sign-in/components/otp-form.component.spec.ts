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

describe('the boxes of a one-time password', () => {
  it.each([
    ['a digit', 0, '7', '7___', 1, 0],
    ['a second digit in the same box', 1, '78', '_7__', 2, 0],
    ['a letter', 1, 'x', '____', 1, 0],
    ['the last digit', 3, '7', '___7', 3, 1],
    ['a whole code', 2, '0427', '0427', 2, 1],
    ['a code with spaces', 0, ' 04 27 ', '0427', 0, 1],
    ['a code in a sentence', 0, 'Your code is 0427.', '0427', 0, 1],
    ['a longer number, which is not sent by itself', 0, '042799', '0427', 0, 0],
  ])('take %s', (_what, index, typed, texts, focused, entered) => {
    const form = show();
    form.type(index, typed);
    expect([form.texts(), form.focused(), form.entered()]).toEqual([texts, focused, entered]);
  });

  it('take the new digit, also when the cursor stood behind the old one', () => {
    const form = show();
    form.type(0, '1');
    form.box(0).value = '12';
    form.box(0).dispatchEvent(new InputEvent('input', { data: '2' }));
    expect(form.texts()).toBe('2___');
  });

  it('do not join a pasted code to the digit that is there', () => {
    const form = show();
    form.type(0, '9');
    form.box(0).dispatchEvent(new Event('paste'));
    expect(form.box(0).value).toBe('');
  });

  it('are typed over from the first one after a wrong code', () => {
    const form = show();
    form.type(0, '0427');
    form.box(3).focus();
    form.fixture.componentInstance.config().refusals?.set(1);
    form.fixture.detectChanges();
    const { selectionStart, selectionEnd } = form.box(0);
    expect([form.texts(), form.focused(), selectionStart, selectionEnd]).toEqual(['0427', 0, 0, 1]);
  });

  it('are emptied backwards, one for each Backspace', () => {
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

  it('lose the digit that was just typed at the first Backspace', () => {
    const form = show();
    form.type(0, '7');
    form.backspace();
    expect([form.texts(), form.focused()]).toEqual(['____', 0]);
  });

  it('take away what was said of the last code as soon as the next one is typed', () => {
    const form = show();
    const dismiss = vi.fn();
    document.body.append(Object.assign(document.createElement('ion-toast'), { dismiss }));
    form.box(0).focus();
    expect(dismiss).not.toHaveBeenCalled();
    form.type(0, '7');
    expect(dismiss).toHaveBeenCalled();
  });

  it('get the focus at first, but never take it from a member who types', () => {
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
