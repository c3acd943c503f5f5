import { version } from '../../package.json';
import type { BuildEnvironment } from './build-environment';

/** Written into the build by `scripts/build.mjs`; the sources hold no secret. */
declare const OVRA_SETTINGS: Omit<BuildEnvironment, 'production' | 'env' | 'version'>;

export const suppliedSettings = { ...OVRA_SETTINGS, version };
