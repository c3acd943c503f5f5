import type { Workspace } from './workspace.model';

/** A workspace for tests, which name only what they are about. */
export function workspaceRecord(fields: Partial<Workspace> = {}): Workspace {
  return {
    _id: 'w1',
    slug: 'lamplight',
    name: 'Lamplight',
    location: 'Koramangala',
    city: 'Bengaluru',
    ...fields,
  };
}
