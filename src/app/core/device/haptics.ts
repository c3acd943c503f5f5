import type { ImpactStyle } from '@capacitor/haptics';

import { isOnPhone } from './phone-shell';

/** Makes the phone vibrate for a moment. `level` is a value of `ImpactStyle`. */
export async function playHaptic(level: string): Promise<void> {
  if (isOnPhone()) {
    const { Haptics } = await import('@capacitor/haptics');
    // eslint-disable-next-line @typescript-eslint/no-unsafe-enum-assignment -- the values are these texts
    await Haptics.impact({ style: level as ImpactStyle });
  } else if ('vibrate' in navigator) {
    navigator.vibrate(10);
  }
}
