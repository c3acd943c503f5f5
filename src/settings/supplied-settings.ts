import { version } from '../../package.json';
import type { BuildEnvironment } from './build-environment';

/** `scripts/build.mjs` puts these settings into the build, so that the source files contain no keys. */
declare const OVRA_SETTINGS: Omit<BuildEnvironment, 'production' | 'env' | 'version'>;

export const suppliedSettings = { ...OVRA_SETTINGS, version };
