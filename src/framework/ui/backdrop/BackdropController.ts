import type { NodeEvent } from '#engine/input/NodeEvent';
import { TOUCH_TYPES, TouchEvent } from '#engine/input/TouchEvent';
import { Component } from '#engine/nodes/Component';
import { Node } from '#engine/nodes/Node';
import { to } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';

/** A component stands for its node. */
export type Target = Node | Component;

export interface HighlightOptions {
  /** Whether the player can touch the node. */
  readonly input?: boolean;
  /** The drawing group above the dim layer. */
  readonly group?: string;
}

interface Stash {
  readonly highlighted: Set<Node>;
  readonly input: Set<Node>;
}

const FILTERED = [...TOUCH_TYPES, 'wheel'];
const FADE = 'fade';

const nodeOf = (target: Target): Node => (target instanceof Node ? target : target.node);

/**
 * The dim layer over a scene. While its node is active, only chosen nodes take touches; those that are highlighted are
 * also drawn above it.
 */
export class BackdropController extends Component {
  /** Emitted on the node, with what is highlighted now. */
  static readonly EVENT_HIGHLIGHT = 'highlight';

  /** The node that is covered, and whose touches are filtered: "Canvas", unless another one is given. */
  target: Node | null = null;
  /** Seconds. */
  fadeInDuration = 0.1;
  /** Seconds. */
  fadeOutDuration = 0.1;
  /** Opacity of the visible layer, in percent. */
  nodeOpacity = 75;
  highlightGroup = 'highlight';
  /** Whether an active layer blocks the touches of all nodes that are not chosen. */
  isFiltering = true;

  /** Highlighted nodes with their original drawing groups. */
  readonly #highlighted = new Map<Node, string>();
  readonly #input = new Set<Node>();
  #stashes: Stash[] = [];

  override onLoad(): void {
    this.target ??= scenes.find('Canvas');
    this.target?.on('size', this.#cover, this);
    this.node.opacity = 0;
    this.disable();
  }

  override onEnable(): void {
    for (const type of FILTERED) this.target?.on(type, this.#filter, this, true);
  }

  override onDisable(): void {
    for (const type of FILTERED) this.target?.off(type, this.#filter, this);
    this.#clear();
    this.#stashes = [];
    this.node.stopRuns(FADE);
    this.node.opacity = 0;
  }

  enable(): void {
    this.node.active = true;
  }

  disable(): void {
    this.node.active = false;
  }

  async fadeIn(duration = this.fadeInDuration): Promise<void> {
    this.#cover();
    await this.#fade(Math.round((this.nodeOpacity / 100) * 255), duration);
  }

  async fadeOut(duration = this.fadeOutDuration): Promise<void> {
    await this.#fade(0, duration);
  }

  /** True for all nodes while the layer is off. */
  hasHighlight(target: Target): boolean {
    return !this.node.active || this.node.opacity === 0 || this.#highlighted.has(nodeOf(target));
  }

  /** Does nothing if the node is highlighted already. */
  highlight(target: Target, { input = true, group = this.highlightGroup }: HighlightOptions = {}): void {
    const node = nodeOf(target);
    if (!node.isValid || this.#highlighted.has(node)) return;
    this.#highlighted.set(node, node.group);
    node.group = group;
    if (input) this.#input.add(node);
    this.node.emit(BackdropController.EVENT_HIGHLIGHT, node);
  }

  /** Also forgets a node that is stashed, since it should not be highlighted again after `restoreHighlight`. */
  unhighlight(target: Target): void {
    const node = nodeOf(target);
    if (this.#lower(node)) return;
    for (const { highlighted, input } of this.#stashes) if (highlighted.delete(node)) input.delete(node);
  }

  /** Whether the node itself takes touches. Its children take them, too. */
  hasInput(target: Target): boolean {
    return !this.node.active || this.#input.has(nodeOf(target));
  }

  attachInput(target: Target): void {
    this.#input.add(nodeOf(target));
  }

  detachInput(target: Target): void {
    this.#input.delete(nodeOf(target));
  }

  getHighlightedNodes(): Iterable<Node> {
    return this.#highlighted.keys();
  }

  /** Removes all highlights and touch permissions, and remembers them. */
  stashHighlight(): void {
    this.#stashes.push({ highlighted: new Set(this.#highlighted.keys()), input: new Set(this.#input) });
    this.#clear();
  }

  /** Restores what `stashHighlight` has removed. */
  restoreHighlight(): void {
    const { highlighted, input } = this.#stashes.pop() ?? { highlighted: [], input: [] };
    for (const node of [...this.#highlighted.keys()]) this.#lower(node);
    for (const node of highlighted) this.highlight(node);
    for (const node of input) this.attachInput(node);
  }

  #clear(): void {
    for (const node of [...this.#highlighted.keys()]) this.#lower(node);
    this.#input.clear();
  }

  /** Returns whether the node was highlighted. */
  #lower(node: Node): boolean {
    const group = this.#highlighted.get(node);
    if (group === undefined) return false;
    if (node.isValid) node.group = group;
    this.#input.delete(node);
    return this.#highlighted.delete(node);
  }

  #cover(): void {
    if (this.target) this.node.setSize(this.target.width, this.target.height);
  }

  /** Ends a previous fade. */
  async #fade(opacity: number, duration: number): Promise<void> {
    this.node.stopRuns(FADE);
    if (!this.node.activeInHierarchy || this.node.opacity === opacity) return;
    await this.node.run(to(duration, { opacity }), FADE).done;
  }

  #filter(event: NodeEvent): void {
    if (!this.isFiltering) return;
    for (let node: Node | null = event.target; node; node = node.parent) if (this.#input.has(node)) return;
    if (event instanceof TouchEvent) {
      const { touch, touches, target } = event;
      target.emit('touch-cancel', new TouchEvent('touch-cancel', touch, touches));
    }
    event.stopPropagation();
  }
}
