import { loadDrawing } from './drawing';

it.each([
  ['only once if the server does not have it', 404, 1],
  ['again after a server error', 500, 2],
])('requests an icon %s', async (_, status, calls) => {
  const fetching = vi
    .spyOn(globalThis, 'fetch')
    .mockImplementation(() => Promise.resolve(new Response('', { status })));
  for (const place of ['first', 'second']) {
    expect(await loadDrawing(`/icon-${status}.svg`), place).toBeNull();
  }
  expect(fetching).toHaveBeenCalledTimes(calls);
  fetching.mockRestore();
});
