import type { WebGLRenderer } from 'pixi.js';
import { bundles } from './assets/bundles';
import { spareCard } from './assets/spareCard';
import { changes } from './drawing/changes';
import { createRenderer } from './drawing/createRenderer';
import { stage } from './drawing/stage';
import { loadTypeface } from './drawing/typeface';
import { errors } from './errors';
import { frames } from './frames';
import { input } from './input/input';
import { Pace } from './Pace';
import { scenes } from './scenes/scenes';
import { showStats } from './showStats';

/** The most seconds that one frame advances the game, however slow it was. */
const LONGEST_FRAME = 0.1;

/** Frames a second while somebody plays, and when nobody has touched the game for some time. */
const RATE = { playing: 60, resting: 30 };
/** Milliseconds from the last touch until the game rests. */
const PATIENCE = 10_000;

/** Starts the game, and runs and draws its frames. */
class Engine {
  #isManual = false;
  #last: number | null = null;
  #isTurning = false;
  readonly #pace = new Pace();
  #renderer: WebGLRenderer | null = null;

  /** Called with errors thrown by the game's hooks, listeners, schedules, steps and clicks. */
  get onError(): (error: unknown) => void {
    return errors.report;
  }

  set onError(report: (error: unknown) => void) {
    errors.report = report;
  }

  /** If true, frames run only when `step` is called. */
  get manual(): boolean {
    return this.#isManual;
  }

  set manual(value: boolean) {
    this.#isManual = value;
    if (!value) this.#turn();
  }

  /** PixiJS's renderer; null before `open`. */
  get renderer(): WebGLRenderer | null {
    return this.#renderer;
  }

  /** Loads the scene "Start" and runs it. */
  async start(host: HTMLElement = document.body): Promise<void> {
    const assets = [bundles.open('resources'), bundles.open('main'), scenes.preload('Start')];
    await Promise.all([this.open(host), ...assets]);
    await scenes.load('Start');
  }

  /** Shows the running scene in an element of the page and starts the frames, unless `manual` is set. */
  async open(host: HTMLElement): Promise<void> {
    const typeface = loadTypeface();
    this.#renderer = await createRenderer(host, () => this.#draw());
    this.#draw();
    await typeface;
    input.listen(this.#renderer.canvas);
    showStats(host);
    this.#turn();
  }

  /** Runs and draws one frame of any length. Promises settled by it continue before it is drawn. */
  async step(dt: number): Promise<void> {
    frames.act(dt);
    await continuations();
    this.#draw();
  }

  #draw(): void {
    changes.note();
    this.#show();
  }

  /**
   * Draws the frame, unless it looks the same as the one before. While the graphics card is lost, PixiJS must not draw:
   * a shader that is first used then would show nothing from then on.
   */
  #show(): void {
    frames.place();
    if (!this.#renderer || this.#renderer.context.isLost || !changes.take(stage.view)) return;
    this.#renderer.render(stage.view);
    spareCard(this.#renderer);
  }

  #turn(): void {
    if (this.#isTurning || this.#isManual || !this.#renderer) return;
    this.#isTurning = true;
    this.#last = null;
    this.#ask();
  }

  /** Uses two callbacks for each frame, so that promises settled by the first continue before the second draws. */
  #ask(): void {
    let isFrame = false;
    requestAnimationFrame((now) => {
      if (this.#isManual) {
        this.#isTurning = false;
        return;
      }
      isFrame = this.#pace.takes(now, now - input.lastAt < PATIENCE ? RATE.playing : RATE.resting);
      if (!isFrame) return;
      const dt = this.#last === null ? 0 : (now - this.#last) / 1000;
      this.#last = now;
      frames.act(Math.min(dt, LONGEST_FRAME));
    });
    requestAnimationFrame(() => {
      if (!this.#isTurning) return;
      // Before drawing, so that an error there does not stop the game.
      this.#ask();
      if (isFrame) this.#show();
    });
  }
}

/** Resolves when all promise continuations have run: a new task starts only after them. */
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
