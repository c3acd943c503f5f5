import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';

import { pressBack } from '../../../testing/press-back';
import { ScreenBlockService } from '../../core/overlays/screen-block.service';
import { GenericStatusModalService } from '../../ui/status-modal/generic-status-modal.service';
import { GenericStatusModalWrapperComponent } from './generic-status-modal-wrapper.component';

const config = (heading: string) => ({
  heading,
  buttonConfigs: [{ label: 'Got it!', id: heading }],
});

function host() {
  const fixture = TestBed.createComponent(GenericStatusModalWrapperComponent);
  fixture.autoDetectChanges();
  return { fixture, service: TestBed.inject(GenericStatusModalService) };
}

/** Finds the open modal in the whole document, because the framework moves it out of its component. */
async function modalWith(heading: string): Promise<Element> {
  return vi.waitFor(() => {
    const modals = [...document.querySelectorAll('ion-modal')];
    const modal = modals.findLast(({ textContent }) => textContent.includes(heading));
    expect(modal).toBeDefined();
    return modal!;
  });
}

/** Sends the event that the framework sends after a modal has closed. */
function dismiss(modal: Element, data?: unknown): void {
  modal.dispatchEvent(new CustomEvent('didDismiss', { detail: { data } }));
}

describe('the status modal', () => {
  it('if a second message replaces the first, a tap on a button calls onClose of both messages before the modal closes', async () => {
    const { fixture, service } = host();
    const told: unknown[] = [];
    let isVisible = false;
    service.isVisible$.subscribe((value) => (isVisible = value));
    service.didDismiss$.subscribe(() => told.push('stream'));
    const note = (name: string) => (result: { clickedButtonConfig?: { id?: string } }) =>
      told.push([name, result.clickedButtonConfig?.id, isVisible]);
    service.set({ config: config('first'), onClose: note('first') });
    service.setAndOpen({ config: config('second'), onClose: note('second') });
    dismiss(await modalWith('second'), { id: 'yes' });
    expect(told).toEqual(['stream', ['first', 'yes', true], ['second', 'yes', true]]);
    expect(isVisible).toBe(false);
    await fixture.whenStable();
    expect((fixture.nativeElement as HTMLElement).childElementCount).toBe(0);
  });

  it('shows a second message right after the member has answered the first message', async () => {
    const { fixture, service } = host();
    service.setAndOpen({
      config: config('Cancel the booking?'),
      onClose: () => {
        queueMicrotask(() => {
          service.setAndOpen({ config: config('Cancelled') });
        });
      },
    });
    const question = await modalWith('Cancel the booking?');
    dismiss(question, { id: 'yes' });
    await fixture.whenStable();
    // A closed modal cannot open again, so the second message needs a new one.
    expect(await modalWith('Cancelled')).not.toBe(question);
  });

  it('shows several messages one after the other', async () => {
    const { service } = host();
    const told: string[] = [];
    for (const heading of ['Payment Successful!', 'Sold Out!', 'Booked']) {
      service.setAndOpen({ config: config(heading), onClose: () => told.push(heading) });
    }
    for (const heading of ['Payment Successful!', 'Sold Out!', 'Booked']) {
      const modal = await modalWith(heading);
      expect(told).not.toContain(heading);
      dismiss(modal);
    }
    expect(told).toEqual(['Payment Successful!', 'Sold Out!', 'Booked']);
  });

  it('if the app closes a message with close(), calls its onClose only after the member has closed the next message', async () => {
    const { fixture, service } = host();
    const answers: unknown[] = [];
    service.setAndOpen({ config: config('Wait'), onClose: (result) => answers.push(result) });
    await modalWith('Wait');
    service.close();
    await fixture.whenStable();
    expect(answers).toEqual([]);

    service.setAndOpen({ config: config('Next') });
    dismiss(await modalWith('Next'));
    expect(answers).toEqual([{ clickedButtonConfig: undefined }]);
  });

  it('blocks the screen while it is opening', async () => {
    const { service } = host();
    const screen = TestBed.inject(ScreenBlockService);
    service.setAndOpen({ config: config('Not known') });
    expect(screen.isBlocked()).toBe(true);
    await modalWith('Not known');
    await vi.waitFor(() => {
      expect(screen.isBlocked()).toBe(false);
    });
  });

  it('prevents Back from leaving the page under the modal', async () => {
    const { service } = host();
    const leavePage = vi.fn();
    TestBed.inject(Platform).backButton.subscribeWithPriority(0, leavePage);
    pressBack();
    expect(leavePage).toHaveBeenCalledTimes(1);
    service.setAndOpen({ config: config('Pay now?') });
    await modalWith('Pay now?');
    pressBack();
    expect(leavePage).toHaveBeenCalledTimes(1);
  });
});
