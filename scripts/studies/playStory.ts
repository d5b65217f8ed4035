// Plays days of the story from beginning to end on a server of `npm run dev`, and takes pictures:
// npx tsx scripts/studies/playStory.ts http://localhost:8080 OUT 390x844 3 4 5
// For a single task, written as 12-107, it takes a picture of each moment.
import '#engine/testing/device';
import { appendFileSync, mkdirSync, writeFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import type * as StoryPlayer from '#game/studies/storyPlayer';
import { progressBefore } from '../content/story/progressBefore';
import { pages } from '../content/story/readStory';
import { findChromium } from '../setup/chromium.js';
import { bringPlayer } from './bringPlayer';

const [address = 'http://localhost:8080', out = '.', size = '390x844', ...days] = process.argv.slice(2);
const [width = 390, height = 844] = size.split('x').map(Number);
const GL = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--no-sandbox'];

/** Stores the id of the device in the page before the game begins. */
const keep = (texts: Record<string, string>) =>
  new Promise<void>((done) => {
    const request = indexedDB.open('storage', 1);
    request.onupgradeneeded = () => request.result.createObjectStore('texts');
    request.onsuccess = () => {
      const transaction = request.result.transaction('texts', 'readwrite');
      for (const [key, text] of Object.entries(texts)) transaction.objectStore('texts').put(text, key);
      transaction.oncomplete = () => {
        request.result.close();
        done();
      };
    };
  });

mkdirSync(out, { recursive: true });
const browser = await chromium.launch({ executablePath: findChromium(), args: GL });
for (const entry of days.length > 0 ? days : pages.map(({ page }) => String(page))) {
  const [day = 1, task] = entry.split('-').map(Number);
  const device = `study-${day}-${process.pid}`;
  const player = await bringPlayer(address, device, progressBefore(day, task));
  const context = await browser.newContext({ viewport: { width, height } });
  const page = await context.newPage();
  const log = (text: string) => {
    console.log(text);
    appendFileSync(`${out}/log.txt`, `${text}\n`);
  };
  await page.goto(`${address}/backend/users`);
  await page.evaluate(keep, {
    deviceId: device,
    agreedGDPR: 'true',
    [`${player}.day-task-collection`]: '{"availableDays":48}',
  });
  page.on('pageerror', (error) => log(`${day} error: ${error.message.split('\n')[0]}`));
  page.on('console', (message) => {
    if (['warning', 'error'].includes(message.type()))
      log(`${day} ${message.type()}: ${message.text().split('\n')[0]}`);
  });
  await page.exposeFunction('tell', ({ name, picture, seen }: StoryPlayer.Moment) => {
    writeFileSync(`${out}/${name}.webp`, Buffer.from(picture.slice(picture.indexOf(',') + 1), 'base64'));
    if (seen)
      log(
        `${name}: ${seen.map((one) => `${one.who} ${one.inPicture.toFixed(2)} ${one.free.toFixed(2)}`).join(', ')}`,
      );
  });
  await page.goto(address);
  try {
    await page.evaluate(async (isFilmed) => {
      const path = '/src/game/studies/storyPlayer.ts';
      const { playDay } = (await import(path)) as typeof StoryPlayer;
      await playDay((window as unknown as { tell: (moment: StoryPlayer.Moment) => unknown }).tell, isFilmed);
    }, task !== undefined);
  } catch (error) {
    log(`${day} stopped: ${String(error)}`);
  }
  await context.close();
}
await browser.close();
