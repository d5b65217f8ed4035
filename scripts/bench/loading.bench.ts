import { type Browser, type CDPSession, chromium, type Page } from 'playwright-core';
import { preview } from 'vite';
import { afterAll, beforeAll } from 'vitest';
import { startServer } from '#server/startServer';
import { figure } from '#system/testing/figures';
import { backendProxy } from '../backendProxy';
import { findChromium } from '../setup/chromium.js';

const PLAY = { x: 325, y: 790 };
/** The position of the button below the terms, which new players see first. */
const ACCEPT = { x: 195, y: 345 };
/**
 * The progress on the last days of the story, when nearly all places are open. At this level, no window opens by
 * itself.
 */
const progress = {
  'user.items': [{ spec: 'resources', name: 'level', amount: 3 }],
  'meta.common.tasks': { base: { day: 38, isStarted: true, ids: [] }, delivery: { id: 5, isStarted: true } },
};

/** A phone on which the game has never been played. It records everything that the game loads. */
class Phone {
  readonly #address: string;
  #page!: Page;
  #devtools!: CDPSession;
  #token = '';

  constructor(address: string) {
    this.#address = address;
  }

  async switchOn(browser: Browser): Promise<void> {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
    this.#page = await context.newPage();
    this.#devtools = await context.newCDPSession(this.#page);
    this.#page.on('request', (request) => {
      this.#token = new URL(request.url()).searchParams.get('token') ?? this.#token;
    });
    await this.#page.addInitScript(() => performance.setResourceTimingBufferSize(10_000));
  }

  /** Opens a scene, and returns what was loaded until it is visible. */
  async open(scene: 'Main' | 'Merge') {
    await this.#page.goto(this.#address);
    const isOpen = (name: string) => performance.getEntriesByName(`scene ${name}`).length > 0;
    while (!(await this.#page.evaluate(isOpen, scene))) {
      if (!(await this.#page.evaluate(isOpen, 'Main'))) await this.#page.mouse.click(ACCEPT.x, ACCEPT.y);
      else if (scene === 'Merge') await this.#goToBoard();
      // A window takes no clicks until there is a pause between them.
      await this.#page.waitForTimeout(600);
    }
    return this.#page.evaluate((name) => {
      const seconds = performance.getEntriesByName(`scene ${name}`)[0]!.startTime / 1000;
      const files = performance
        .getEntries()
        .filter((entry) => entry instanceof PerformanceResourceTiming)
        .filter(({ transferSize, responseEnd }) => transferSize > 0 && responseEnd <= seconds * 1000);
      const megabytes = files.reduce((sum, { transferSize }) => sum + transferSize, 0) / 1e6;
      return { seconds, megabytes, requests: files.length };
    }, scene);
  }

  /** Imports a later progress, as if the player had played on another phone, and deletes all stored files. */
  async skipDays(): Promise<void> {
    await fetch(`${this.#address}backend/progress/import?token=${this.#token}`, {
      method: 'PUT',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify(progress),
    });
    await this.#devtools.send('Network.clearBrowserCache');
  }

  /** Returns the megabytes of unpacked pictures that the page itself keeps, a while after the last one was loaded. */
  async restAndWeigh(): Promise<number> {
    const count = () =>
      this.#page.evaluate(
        () => performance.getEntries().filter(({ name }) => name.includes('/assets/')).length,
      );
    for (let before = 0, now = await count(); now > before; now = await count()) {
      before = now;
      await this.#page.waitForTimeout(15_000);
    }
    const { result: kind } = await this.#devtools.send('Runtime.evaluate', {
      expression: 'ImageBitmap.prototype',
    });
    const { objects } = await this.#devtools.send('Runtime.queryObjects', {
      prototypeObjectId: kind.objectId!,
    });
    const { result } = await this.#devtools.send('Runtime.callFunctionOn', {
      objectId: objects.objectId!,
      functionDeclaration:
        'function () { return this.reduce((sum, { width, height }) => sum + 4 * width * height, 0) }',
      returnByValue: true,
    });
    return Number(result.value) / 1e6;
  }

  /** A window may be open, so it is closed first. */
  async #goToBoard(): Promise<void> {
    await this.#page.keyboard.press('Escape');
    await this.#page.mouse.click(PLAY.x, PLAY.y);
  }
}

let close: () => Promise<unknown>;
let house: Awaited<ReturnType<Phone['open']>>;
let again: typeof house;
let board: typeof house;
let weight: number;

beforeAll(async () => {
  const backend = await startServer({ port: 0 });
  const server = await preview({
    preview: { port: 0, proxy: backendProxy(backend.port) },
    logLevel: 'error',
  });
  const browser = await chromium.launch({ executablePath: findChromium() });
  close = () => Promise.all([browser.close(), server.close(), backend.close()]);
  const phone = new Phone(server.resolvedUrls!.local[0]!);
  await phone.switchOn(browser);
  house = await phone.open('Main');
  again = await phone.open('Main');
  await phone.skipDays();
  board = await phone.open('Merge');
  await phone.open('Main');
  weight = await phone.restAndWeigh();
});
afterAll(() => close());

figure('Until the house opens: loaded', { unit: 'MB', aim: 3 }, () => house.megabytes);
figure('Until the house opens: requests', { unit: 'requests', aim: 100 }, () => house.requests);
figure('Until the house opens: time', { unit: 's' }, () => house.seconds);
figure('On a second visit: requests', { unit: 'requests', aim: 10 }, () => again.requests);
figure('Until the board opens, on day 38: loaded', { unit: 'MB' }, () => board.megabytes);
figure('Until the board opens, on day 38: requests', { unit: 'requests' }, () => board.requests);
figure('Unpacked pictures that the page keeps on day 38', { unit: 'MB', aim: 1 }, () => weight);
