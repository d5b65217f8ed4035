import { watch } from '#engine/errors';
import type { Node } from '#engine/nodes/Node';
import { inBackground } from '../inBackground';
import type { HighlightOptions } from '../ui/backdrop/BackdropController';
import type { BackdropManager } from '../ui/backdrop/BackdropManager';

/** Marks a run that ends with the one before it. */
const PLAYING = 'playing';
/** Marks the time between `undim` and the moment at which the screen is no longer dim. */
const UNDIMMING = 'undimming';

interface Claim {
  readonly kind: string;
  readonly subject: unknown;
  readonly giveBack: () => unknown;
}

/**
 * Records what the steps of a scenario change for a while, such as blocked touches, the dim layer or the hand that
 * points. If the run fails or is stopped, these changes are undone. Changes that are left at its end, such as a dim
 * screen, can be undone by a later run of the same manager.
 */
export class ScenarioRun {
  /** Resolves when the run is stopped. */
  readonly stopped: Promise<void>;
  /** `undim` waits for this. Until then, the next run can keep the screen dim. */
  beforeUndim: (() => Promise<unknown>) | null = null;
  readonly #backdrop: BackdropManager;
  readonly #before: ScenarioRun | null;
  #claims: readonly Claim[] = [];
  #isStopped = false;
  #speech: Promise<void> = Promise.resolve();
  #stop!: () => void;

  constructor(backdrop: BackdropManager, before: ScenarioRun | null = null) {
    this.#backdrop = backdrop;
    this.#before = before;
    this.stopped = new Promise((resolve) => (this.#stop = resolve));
    before?.hold(PLAYING, this, () => this.stop());
  }

  get isStopped(): boolean {
    return this.#isStopped;
  }

  /** Resolves when the player can read the hints that have been given. */
  get speech(): Promise<void> {
    return this.#speech;
  }

  /** Later steps run while this hint is still being typed. */
  accompany(speech: Promise<void>): void {
    this.#speech = speech.catch((error: unknown) => console.warn('A hint has broken off:', error));
  }

  /** Registers a function that undoes something at the end of the run. */
  hold(kind: string, subject: unknown, giveBack: () => unknown): void {
    // After the end of the run, the change is undone at once. It must therefore have been made before this call.
    if (this.#isStopped) watch(giveBack());
    else this.#claims = [...this.#claims, { kind, subject, giveBack }];
  }

  /** Forgets a change that no longer has to be undone. Returns whether this run, or one before it, had recorded it. */
  drop(kind: string, subject: unknown = null): boolean {
    const found = this.#claims.findLast((claim) => claim.kind === kind && claim.subject === subject);
    if (!found) return this.#before?.drop(kind, subject) ?? false;
    this.#claims = this.#claims.filter((claim) => claim !== found);
    return true;
  }

  #holds(kind: string): boolean {
    return (
      this.#claims.some((claim) => claim.kind === kind) ||
      (this.#before !== null && this.#before.#holds(kind))
    );
  }

  /** Ends the run: no further group starts, and all its changes are undone. */
  stop(): void {
    if (this.#isStopped) return;
    this.#isStopped = true;
    this.#before?.drop(PLAYING, this);
    const claims = this.#claims.toReversed();
    this.#claims = [];
    for (const { giveBack } of claims) watch(giveBack());
    this.#stop();
  }

  /** Ends the run, and leaves its changes to later runs. */
  end(): void {
    this.#before?.drop(PLAYING, this);
    for (const { kind, subject, giveBack } of this.#claims) this.#before?.hold(kind, subject, giveBack);
    this.#claims = [];
  }

  // ── The dim layer. Each scene has its own, so changes of an earlier scene need not be undone. ──

  async dim(): Promise<void> {
    const backdrop = this.#backdrop;
    const isStillDim = this.drop(UNDIMMING, backdrop.getController());
    if (isStillDim) backdrop.letThrough(false);
    // A backdrop that belongs to a window disappears with the window, so it does not count.
    else if (this.#holds('dim')) return;
    const shown = isStillDim ? null : backdrop.show();
    this.#holdHere('dim', null, () => backdrop.hide());
    await shown;
  }

  /** Does not affect a backdrop that belongs to a window. */
  async undim(): Promise<void> {
    if (!this.drop('dim')) return;
    if (this.beforeUndim) inBackground(this.#undimAfter(this.beforeUndim));
    else await this.#backdrop.hide();
  }

  /** Touches are no longer blocked while the screen waits. */
  async #undimAfter(wait: () => Promise<unknown>): Promise<void> {
    const backdrop = this.#backdrop;
    const scene = backdrop.getController();
    const later = this.#before ?? this;
    backdrop.letThrough();
    later.hold(UNDIMMING, scene, () => {});
    await wait();
    if (!later.drop(UNDIMMING, scene) || scene !== backdrop.getController()) return;
    backdrop.letThrough(false);
    await backdrop.hide();
  }

  lock(): void {
    this.#backdrop.enable();
    this.#holdHere('lock', null, () => this.#backdrop.disable());
  }

  unlock(): void {
    if (this.drop('lock')) this.#backdrop.disable();
  }

  lift(node: Node, options?: HighlightOptions): void {
    const isBack = this.drop('lower', node);
    this.#backdrop.highlight(node, options);
    if (!isBack) this.#holdHere('lift', node, () => this.#backdrop.unhighlight(node));
  }

  /** A node that other code has highlighted, such as a window, is highlighted again at the end. */
  lower(node: Node): void {
    const isOthers = !this.drop('lift', node) && this.#backdrop.isLifted(node);
    this.#backdrop.unhighlight(node);
    if (isOthers) this.#holdHere('lower', node, () => this.#backdrop.highlight(node));
  }

  /** Lets the player touch the node while the others are blocked. */
  open(node: Node): void {
    const isNew = !this.drop('close', node) && !this.#backdrop.hasInput(node);
    this.#backdrop.attachInput(node);
    if (isNew) this.#holdHere('open', node, () => this.#backdrop.detachInput(node));
  }

  close(node: Node): void {
    const isNew = !this.drop('open', node) && this.#backdrop.hasInput(node);
    this.#backdrop.detachInput(node);
    if (isNew) this.#holdHere('close', node, () => this.#backdrop.attachInput(node));
  }

  #holdHere(kind: string, subject: unknown, giveBack: () => unknown): void {
    const scene = this.#backdrop.getController();
    this.hold(kind, subject, () => (scene === this.#backdrop.getController() ? giveBack() : undefined));
  }
}
