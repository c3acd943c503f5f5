import { Injectable } from '@angular/core';
import type { Style } from '@capacitor/status-bar';

/** The phone's status bar; its code is loaded on a phone only. */
@Injectable({ providedIn: 'root' })
export class StatusBarService {
  async setStyle(style: 'DARK' | 'LIGHT' | 'DEFAULT'): Promise<void> {
    await (await plugin()).setStyle({ style: style as Style });
  }

  async setBackgroundColor(color: string): Promise<void> {
    await (await plugin()).setBackgroundColor({ color });
  }

  async setOverlaysWebView(overlay: boolean): Promise<void> {
    await (await plugin()).setOverlaysWebView({ overlay });
  }

  async show(): Promise<void> {
    await (await plugin()).show();
  }

  async hide(): Promise<void> {
    await (await plugin()).hide();
  }
}

async function plugin() {
  const { StatusBar } = await import('@capacitor/status-bar');
  return StatusBar;
}
