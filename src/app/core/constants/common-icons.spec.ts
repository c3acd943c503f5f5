import { existsSync } from 'node:fs';

import { CommonIconsUrls } from './common-icons';

it('has a picture for every icon', () => {
  const missing = Object.values(CommonIconsUrls).filter((path) => !existsSync(`src${path}`));
  expect(missing).toEqual([]);
});
