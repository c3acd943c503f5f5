import type { ImpactStyle } from '@capacitor/haptics';

import { isOnPhone } from './phone-shell';

/** A short pulse; the level is the phone's own name of a strength, often sent by the server. */
export async function playHaptic(level: string): Promise<void> {
  if (isOnPhone()) {
    const { Haptics } = await import('@capacitor/haptics');
    // eslint-disable-next-line @typescript-eslint/no-unsafe-enum-assignment -- the values are these texts
    await Haptics.impact({ style: level as ImpactStyle });
  } else if ('vibrate' in navigator) {
    navigator.vibrate(10);
  }
}
