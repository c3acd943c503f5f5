import { existsSync } from 'node:fs';
import { loadEnvFile } from 'node:process';

/** Loads the deployment's `.env` file, if there is one. Ends the script if a variable in `names` is still missing. */
export function requireSettings(kind, names) {
  const file = `.env.${kind}`;
  if (existsSync(file)) loadEnvFile(file);
  const missing = names.filter((name) => !process.env[name]);
  if (missing.length) {
    console.error(
      `This ${kind} build needs these settings, in the environment or in ${file}:\n  ${missing.join('\n  ')}`,
    );
    process.exit(1);
  }
}
