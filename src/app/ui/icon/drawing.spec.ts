import { loadDrawing } from './drawing';

it.each([
  ['once for an icon that the server does not have', 404, 1],
  ['again for one that it could not send', 500, 2],
])('asks %s', async (_, status, calls) => {
  const fetching = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(() => Promise.resolve(new Response('', { status })));
  for (const place of ['first', 'second']) {
    expect(await loadDrawing(`/icon-${status}.svg`), place).toBeNull();
  }
  expect(fetching).toHaveBeenCalledTimes(calls);
  fetching.mockRestore();
});
