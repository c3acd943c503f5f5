import { TestBed } from '@angular/core/testing';
import { ToastController } from '@ionic/angular/toast-controller';
import { expect, it, vi } from 'vitest';

import { GlobalService } from './global.service';

it.each([
  [0, undefined, '₹0'],
  [1500.5, undefined, '₹1,500.5'],
  [1500.5, '1.2-2', '₹1,500.50'],
  [99.999, undefined, '₹100'],
])('%d rupees with the digits %s read %s', (amount, digits, text) => {
  expect(TestBed.inject(GlobalService).getCurrency(amount, digits)).toBe(text);
});

it("shows the server's markup as plain text", async () => {
  const create = vi.fn().mockResolvedValue({ present: vi.fn() });
  TestBed.configureTestingModule({
    providers: [{ provide: ToastController, useValue: { create } }],
  });
  await TestBed.inject(GlobalService).presentToast('<img src=x onerror=alert(1)>', true);
  const [{ message }] = create.mock.calls[0] as [{ message: string }];
  const toast = document.createElement('p');
  toast.innerHTML = message;
  expect(toast.children).toHaveLength(0);
  expect(toast.textContent).toBe('<img src=x onerror=alert(1)>');
});
