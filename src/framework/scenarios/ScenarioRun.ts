import { watch } from '#engine/errors';
import type { Node } from '#engine/nodes/Node';
import { inBackground } from '../inBackground';
import type { HighlightOptions } from '../ui/backdrop/BackdropController';
import type { BackdropManager } from '../ui/backdrop/BackdropManager';

/** The claim on a screen that is still dim, and is about to get light. */
const UNDIMMING = 'undimming';

interface Claim {
  readonly kind: string;
  readonly subject: unknown;
  readonly giveBack: () => unknown;
}

/**
 * What the steps of a scenario take from the player for a while: touches, light, the hand. A run that fails or is
 * stopped gives back what it still holds. What one leaves behind at its end, such as a dim screen, a later one of the
 * same manager can give back.
 */
export class ScenarioRun {
  /** Resolves when the run is stopped. */
  readonly stopped: Promise<void>;
  /** What the screen waits for before it gets light. Until then, the next run may dim it again. */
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
  }

  get isStopped(): boolean {
    return this.#isStopped;
  }

  /** Resolves when the player can read the hints that have been given. */
  get speech(): Promise<void> {
    return this.#speech;
  }

  /** Goes on while a hint is typed. */
  accompany(speech: Promise<void>): void {
    this.#speech = speech.catch((error: unknown) => console.warn('A hint has broken off:', error));
  }

  /** Registers a function that undoes something at the end of the run. */
  hold(kind: string, subject: unknown, giveBack: () => unknown): void {
    // After the end of the run, it is undone at once: whatever it undoes must have been done before this call.
    if (this.#isStopped) watch(giveBack());
    else this.#claims = [...this.#claims, { kind, subject, giveBack }];
  }

  /** Returns whether the run, or one before it, had held it. */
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

  /** Ends the run: no further group starts, and everything held is given back. */
  stop(): void {
    if (this.#isStopped) return;
    this.#isStopped = true;
    const claims = this.#claims.toReversed();
    this.#claims = [];
    for (const { giveBack } of claims) watch(giveBack());
    this.#stop();
  }

  /** Ends the run, and leaves what it holds to those after it. */
  end(): void {
    for (const { kind, subject, giveBack } of this.#claims) this.#before?.hold(kind, subject, giveBack);
    this.#claims = [];
  }

  // ── The dim layer. Each scene has its own: what belongs to the last one is gone with it. ──

  async dim(): Promise<void> {
    const backdrop = this.#backdrop;
    const isStillDim = this.drop(UNDIMMING, backdrop.getController());
    if (isStillDim) backdrop.letThrough(false);
    // That of a window goes with the window.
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

  /** The player can go on at once. */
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

  /** What others have lifted, such as a window, is lifted again at the end. */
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
