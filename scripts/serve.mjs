/** Serves a finished build as a phone does: existing files as they are, and the app for every other path. */
import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';

const [folder = 'dist', port = '4210'] = process.argv.slice(2);

const TYPES = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.woff2': 'font/woff2',
};

// Keep idle connections open: if the server closes one just when it is used again, the call fails.
createServer({ keepAliveTimeout: 0 }, async (request, response) => {
  const path = normalize(decodeURIComponent(new URL(request.url, 'http://localhost').pathname));
  const file = join(folder, path);
  const isFile = await stat(file).then(
    (found) => found.isFile(),
    () => false,
  );
  const served = isFile ? file : join(folder, 'index.html');
  response.setHeader('Content-Type', TYPES[extname(served)] ?? 'application/octet-stream');
  createReadStream(served).pipe(response);
}).listen(Number(port), 'localhost');
