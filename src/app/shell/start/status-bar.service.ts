import { Injectable } from '@angular/core';
import type { Style } from '@capacitor/status-bar';

/** Hands out the module: a plug-in that an async function returns is taken for a promise, and never arrives. */
const load = () => import('@capacitor/status-bar');

/** The phone's status bar; its code is loaded on a phone only. */
@Injectable({ providedIn: 'root' })
export class StatusBarService {
  async setStyle(style: keyof typeof Style): Promise<void> {
    const { StatusBar, Style } = await load();
    await StatusBar.setStyle({ style: Style[style] });
  }

  async setBackgroundColor(color: string): Promise<void> {
    const { StatusBar } = await load();
    await StatusBar.setBackgroundColor({ color });
  }

  async setOverlaysWebView(overlay: boolean): Promise<void> {
    const { StatusBar } = await load();
    await StatusBar.setOverlaysWebView({ overlay });
  }

  async show(): Promise<void> {
    const { StatusBar } = await load();
    await StatusBar.show();
  }

  async hide(): Promise<void> {
    const { StatusBar } = await load();
    await StatusBar.hide();
  }
}
