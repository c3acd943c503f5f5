/** Turns SVG drawings into the JPEG and PNG pictures that the app and its maps need. */
import { chromium } from '@playwright/test';
import { readFile } from 'node:fs/promises';

import { findBrowser } from '../find-browser.mjs';

const DRAWINGS = 'scripts/assets/pictures';
const OUTLINES = 'node_modules/lucide-static/icons';
const APP = 'src/assets/images';
const MAP = 'sandbox/pictures/app/common';

/** Each picture with its drawing, and its width and height in pixels. */
const PICTURES = {
  [`${APP}/filler.jpg`]: [`${APP}/filler.svg`, 480, 360],
  [`${APP}/meeting-room-lead.png`]: [`${DRAWINGS}/meeting-room-lead.svg`, 480, 320],
  [`${APP}/meeting-room-placeholder-image.png`]: [
    `${DRAWINGS}/meeting-room-placeholder-image.svg`,
    780,
    480,
  ],
  [`${APP}/no-subscription.png`]: [`${DRAWINGS}/no-subscription.svg`, 400, 320],
  [`${APP}/Ovra-logo-grey.png`]: [`${DRAWINGS}/ovra-logo-grey.svg`, 264, 84],
  [`${APP}/profile-avatar.png`]: [`${DRAWINGS}/profile-avatar.svg`, 192, 192],
  [`${MAP}/map-marker-default.png`]: [`${DRAWINGS}/map-marker-default.svg`, 60, 72],
  [`${MAP}/map-marker-selected.png`]: [`${DRAWINGS}/map-marker-selected.svg`, 90, 108],
};

const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();
for (const [path, [drawing, width, height]] of Object.entries(PICTURES)) {
  await page.setViewportSize({ width, height });
  await page.setContent(
    `<style>body { margin: 0; color: #455a64 } svg { display: block; width: 100vw; height: 100vh }</style>` +
      (await readFile(drawing, 'utf8')),
  );
  await page.screenshot(
    path.endsWith('.jpg') ? { path, quality: 70 } : { path, omitBackground: true },
  );
}
await browser.close();
