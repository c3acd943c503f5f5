import type { Workspace } from './workspace.model';

/** Creates a workspace for a test. Pass only the fields that matter in the test. */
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
