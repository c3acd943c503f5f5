import type { BuildEnvironment } from './build-environment';
import { suppliedSettings } from './supplied-settings';

export const environment: BuildEnvironment = { ...suppliedSettings, production: true, env: 'prod' };
