import { existsSync } from 'node:fs';

import { CommonIconsUrls } from './common-icons';

it('every path in CommonIconsUrls leads to an existing file', () => {
  const missing = Object.values(CommonIconsUrls).filter((path) => !existsSync(`src${path}`));
  expect(missing).toEqual([]);
});
