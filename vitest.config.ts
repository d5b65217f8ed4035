import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { findChromium } from './scripts/setup/chromium.js';

const executablePath = findChromium();
const untouched = 'src/engine/audio/audio.browser.test.ts';

/** `--mode bench` runs the benches in place of the tests, one after the other. */
export default defineConfig(({ mode }) => {
  const isBench = mode === 'bench';
  const kind = isBench ? 'bench' : 'test';
  return {
    publicDir: 'content/build',
    test: {
      // Servers start and whole scenes are drawn, slowly where much else runs.
      testTimeout: 600_000,
      hookTimeout: 600_000,
      ...(isBench ? { fileParallelism: false, reporters: ['./scripts/bench/Table.ts'] } : {}),
      projects: [
        {
          extends: true,
          test: {
            name: 'node',
            include: [`{src,server,scripts,content}/**/*.${kind}.ts`],
            exclude: ['**/*.browser.*.ts', '**/node_modules/**'],
            setupFiles: ['src/engine/testing/device.ts'],
          },
        },
        {
          extends: true,
          test: {
            name: 'browser',
            include: [`src/**/*.browser.${kind}.ts`],
            setupFiles: ['src/system/testing/ownStore.ts'],
            sequence: { groupOrder: isBench ? 1 : 0 },
            browser: {
              enabled: true,
              headless: true,
              connectTimeout: 180_000,
              screenshotFailures: false,
              provider: playwright({
                launchOptions: {
                  ...(executablePath ? { executablePath } : {}),
                  args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
                },
              }),
              instances: [
                { browser: 'chromium', viewport: { width: 360, height: 780 }, exclude: [untouched] },
                // Other files click in the pages that they share; sounds behave differently before the first click.
                ...(isBench
                  ? []
                  : [{ browser: 'chromium' as const, name: 'untouched page', include: [untouched] }]),
              ],
            },
          },
        },
      ],
    },
  };
});
