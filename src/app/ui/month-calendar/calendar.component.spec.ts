import { TestBed } from '@angular/core/testing';

import { CalendarComponent, type CalendarConfig } from './calendar.component';

async function open(config: CalendarConfig) {
  const fixture = TestBed.createComponent(CalendarComponent);
  const picked: Date[] = [];
  fixture.componentInstance.dateSelectedEvent.subscribe((date) => picked.push(date));
  const host = fixture.nativeElement as HTMLElement;
  const buttons = () => [...host.querySelectorAll('button')];
  const update = async (next: CalendarConfig) => {
    fixture.componentRef.setInput('config', next);
    await fixture.whenStable();
  };
  await update(config);
  return {
    picked,
    update,
    tap: async (name: string) => {
      buttons()
        .find((button) => button.ariaLabel === name)
        ?.click();
      await fixture.whenStable();
    },
    month: () => host.querySelector('strong')?.textContent,
    arrows: () =>
      buttons()
        .map((button) => button.ariaLabel ?? '')
        .filter((name) => name.endsWith('month')),
    openDays: () =>
      buttons()
        .filter((button) => !button.disabled && button.querySelector('span'))
        .map((button) => Number(button.textContent)),
    selected: () => host.querySelector('[aria-pressed="true"]')?.ariaLabel,
  };
}

it('offers all days from `minDate` to `maxDate`, including both dates', async () => {
  const calendar = await open({
    selectedDate: new Date(2026, 0, 12, 9),
    minDate: new Date(2026, 0, 12, 18, 30),
    maxDate: new Date(2026, 0, 15),
  });
  expect(calendar.openDays()).toEqual([12, 13, 14, 15]);
  expect(calendar.arrows()).toEqual([]);
});

it('shows arrows only to months between `minDate` and `maxDate`, also across the new year', async () => {
  const config = {
    selectedDate: new Date(2026, 11, 31),
    minDate: new Date(2026, 11, 31),
    maxDate: new Date(2027, 1, 1),
  };
  const calendar = await open(config);
  expect(calendar.arrows()).toEqual(['Next month']);

  await calendar.tap('Next month');
  expect(calendar.month()).toBe('Jan 2027');
  expect(calendar.arrows()).toEqual(['Previous month', 'Next month']);

  await calendar.tap('Next month');
  expect(calendar.arrows()).toEqual(['Previous month']);
  expect(calendar.openDays()).toEqual([1]);
});

it('shows a tapped day as selected only after the page has set `selectedDate` to this day', async () => {
  const config = {
    selectedDate: new Date(2026, 0, 30),
    minDate: new Date(2026, 0, 30),
    maxDate: new Date(2026, 1, 10),
  };
  const calendar = await open(config);
  await calendar.tap('Next month');
  await calendar.tap('Tuesday, 3 February');
  expect(calendar.picked).toEqual([new Date(2026, 1, 3)]);
  expect(calendar.selected()).toBeUndefined();

  await calendar.update({ ...config, selectedDate: new Date(2026, 1, 3) });
  expect(calendar.month()).toBe('Feb 2026');
  expect(calendar.selected()).toBe('Tuesday, 3 February');
});
