import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import {
  InputCheckboxComponent,
  type InputCheckboxConfig,
} from '../checkbox/input-checkbox.component';
import { InputRadioComponent } from './input-radio.component';

type Choice =
  InputCheckboxComponent<InputCheckboxConfig> | InputRadioComponent<InputCheckboxConfig>;

it.each<[string, Type<Choice>, number]>([
  ['checkbox does not reach the row around it', InputCheckboxComponent, 0],
  ['radio option also reaches the row around it', InputRadioComponent, 2],
])('a tap on an enabled or disabled %s', (_, component, rowTaps) => {
  const fixture = TestBed.createComponent(component);
  const element = fixture.nativeElement as HTMLElement;
  const row = vi.fn();
  const reported = vi.fn();
  element.addEventListener('click', row);
  fixture.componentInstance.callback.subscribe(reported);

  const enabled = { name: 'desk', isChecked: true };
  for (const config of [enabled, { ...enabled, disabled: true }, null]) {
    fixture.componentRef.setInput('config', config);
    fixture.detectChanges();
    if (config) {
      element.querySelector('button')!.click();
    }
  }
  expect(reported.mock.calls).toEqual([[enabled]]);
  expect(row).toHaveBeenCalledTimes(rowTaps);
  // When `config` becomes null, the checkbox or the radio option stays visible.
  expect(element.querySelector('[aria-checked=true][aria-disabled=true]')).not.toBeNull();
});
