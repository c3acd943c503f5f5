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

it.each([
  ['as a drawing if it has only shapes', '<path d="M0 0h9"/>', 'svg'],
  ['as a picture if it has a style sheet', '<style>path { fill: red }</style><path/>', 'img'],
  ['as a picture if it has ids', '<circle id="a" r="4"/>', 'img'],
  ['as a picture if it has a script', '<path onclick="alert()"/>', 'img'],
])('shows an icon %s', async (title, content, element) => {
  const icon = `<svg xmlns="http://www.w3.org/2000/svg">${content}</svg>`;
  const fetching = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(icon));
  expect((await loadDrawing(`/${title}.svg`))?.localName).toBe(element);
  fetching.mockRestore();
});
