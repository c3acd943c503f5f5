import { Hono } from 'hono';
import { html } from 'hono/html';

/** The few pages of the public website that the app opens. */
export const website = new Hono();

const page = (title: string, body: unknown): ReturnType<typeof html> =>
  html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>${title}</title>
        <style>
          body {
            max-width: 640px;
            margin: 32px auto;
            padding: 0 16px;
            font: 16px/1.5 system-ui;
            color: #212121;
          }
          button {
            font: inherit;
            padding: 10px 16px;
          }
        </style>
      </head>
      <body>
        <h1>${title}</h1>
        ${body}
      </body>
    </html>`;

website.get('/terms', (c) =>
  c.html(page('Terms and Conditions', html`<p>Be kind, and leave the desk as you found it.</p>`)),
);

website.get('/privacy', (c) =>
  c.html(page('Privacy Policy', html`<p>Nothing leaves this machine.</p>`)),
);

website.get('/invoice.html', (c) =>
  c.html(page('Invoice', html`<p>Paid in full. Thank you for working with Ovra.</p>`)),
);

/** A page that the app shows in a frame. It sends messages to the app, as pages of the real website do. */
website.get('/framed', (c) =>
  c.html(
    page(
      'A page of the website',
      html`<p>The app shows this page inside a frame.</p>
        <button id="inside">Open my wallet</button>
        <button id="outside">Open a website</button>
        <script>
          const tell = (message) => parent.postMessage(message, '*');
          tell({ type: 'page-loaded' });
          inside.onclick = () =>
            tell({ type: 'redirection', data: { url: '/account/wallet/tavlo' } });
          outside.onclick = () =>
            tell({ type: 'redirection', data: { url: 'https://example.com', isExternal: true } });
        </script>`,
    ),
  ),
);
