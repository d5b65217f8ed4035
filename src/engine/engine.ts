import type { WebGLRenderer } from 'pixi.js';
import { bundles } from './assets/bundles';
import { createRenderer } from './drawing/createRenderer';
import { stage } from './drawing/stage';
import { loadTypeface } from './drawing/typeface';
import { errors } from './errors';
import { frames } from './frames';
import { input } from './input/input';
import { scenes } from './scenes/scenes';
import { showStats } from './showStats';

/** A slow frame, or the first after a pause, moves the game on by no more. */
const LONGEST_FRAME = 0.1;

/** Turns the frames over. */
class Engine {
  #isManual = false;
  #last: number | null = null;
  #isTurning = false;
  #renderer: WebGLRenderer | null = null;

  /** Takes errors of the game's own hooks, listeners, schedules, steps and clicks. */
  get onError(): (error: unknown) => void {
    return errors.report;
  }

  set onError(report: (error: unknown) => void) {
    errors.report = report;
  }

  /** Frames come from `step` alone. */
  get manual(): boolean {
    return this.#isManual;
  }

  set manual(value: boolean) {
    this.#isManual = value;
    if (!value) this.#turn();
  }

  /** PixiJS's renderer, once there is a picture. */
  get renderer(): WebGLRenderer | null {
    return this.#renderer;
  }

  /** Starts the game: the entry module's last call. */
  async start(host: HTMLElement = document.body): Promise<void> {
    const assets = [bundles.open('resources'), bundles.open('main'), scenes.preload('Start')];
    await Promise.all([this.open(host), ...assets]);
    await scenes.load('Start');
  }

  /** Shows the running scene in an element of the page, and lets the frames come unless they come by hand. */
  async open(host: HTMLElement): Promise<void> {
    const typeface = loadTypeface();
    this.#renderer = await createRenderer(host, () => this.#show());
    this.#show();
    await typeface;
    input.listen(this.#renderer.canvas);
    showStats(host);
    this.#turn();
  }

  /** Plays one frame of any length, promise continuations included. */
  async step(dt: number): Promise<void> {
    frames.act(dt);
    await continuations();
    this.#show();
  }

  #show(): void {
    frames.place();
    this.#renderer?.render(stage.view);
  }

  #turn(): void {
    if (this.#isTurning || this.#isManual || !this.#renderer) return;
    this.#isTurning = true;
    this.#last = null;
    this.#ask();
  }

  /** Two callbacks in a row: the browser runs the promise continuations of the first before the second. */
  #ask(): void {
    requestAnimationFrame((now) => {
      if (this.#isManual) {
        this.#isTurning = false;
        return;
      }
      const dt = this.#last === null ? 0 : (now - this.#last) / 1000;
      this.#last = now;
      frames.act(Math.min(dt, LONGEST_FRAME));
    });
    requestAnimationFrame(() => {
      if (!this.#isTurning) return;
      // First, so that a picture that fails does not stop the game.
      this.#ask();
      this.#show();
    });
  }
}

/** A task of its own comes after all continuations, however many follow each other. */
function continuations(): Promise<void> {
  const { port1, port2 } = new MessageChannel();
  return new Promise((resolve) => {
    port1.onmessage = () => {
      port1.close();
      resolve();
    };
    port2.postMessage(null);
  });
}

export const engine = new Engine();
