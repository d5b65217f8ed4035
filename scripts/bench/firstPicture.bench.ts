import { chromium } from 'playwright-core';
import { preview } from 'vite';
import { afterAll, beforeAll } from 'vitest';
import { figure } from '#system/testing/figures';
import { findChromium } from '../setup/chromium.js';

/** Opens a page in a new browser, and measures the time and the downloads until something is drawn on its canvas. */
async function firstPicture(url: string): Promise<{ milliseconds: number; kilobytes: number }> {
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const page = await browser.newPage({ viewport: { width: 360, height: 780 } });
    await page.addInitScript(() => {
      const { prototype } = WebGL2RenderingContext;
      const { drawElements } = prototype;
      prototype.drawElements = function (...args) {
        prototype.drawElements = drawElements;
        performance.mark('first-picture');
        drawElements.apply(this, args);
      };
    });
    await page.goto(url);
    await page.waitForFunction(() => performance.getEntriesByName('first-picture').length);
    return await page.evaluate(() => {
      const milliseconds = performance.getEntriesByName('first-picture')[0]!.startTime;
      const bytes = performance
        .getEntries()
        .filter((entry) => entry instanceof PerformanceResourceTiming)
        .filter(({ responseEnd }) => responseEnd <= milliseconds)
        .reduce((sum, { transferSize }) => sum + transferSize, 0);
      return { milliseconds, kilobytes: bytes / 1000 };
    });
  } finally {
    await browser.close();
  }
}

let server: Awaited<ReturnType<typeof preview>>;
let found: Awaited<ReturnType<typeof firstPicture>>;

beforeAll(async () => {
  server = await preview({ preview: { port: 0 }, logLevel: 'error' });
  found = await firstPicture(server.resolvedUrls!.local[0]!);
});
afterAll(() => server.close());

figure('First picture of the game: loaded', { unit: 'kB', aim: 1000 }, () => found.kilobytes);
figure('First picture of the game: time', { unit: 'ms' }, () => found.milliseconds);
