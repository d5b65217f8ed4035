import type { Clip } from '#engine/clip/Clip';
import { ClipPlayer } from '#engine/clip/ClipPlayer';
import type { Button } from '#engine/controls/Button';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { forever, seq, to, wait } from '#engine/runs/steps';
import type { Task } from '../../tasks/Task';
import { ClipAnimation } from '../animations/ClipAnimation';
import { type TaskPartViewComponent, TaskPartViewState } from './TaskPartViewComponent';

const { circIn, sineInOut } = easings;
const HINT = 'hint';

/** The card of an order. Times are in seconds. */
export class TaskViewComponent extends Component {
  /** Emitted when the player hands the order in. */
  static readonly EVENT_INPUT_TASK = 'TaskViewComponent.EVENT_INPUT_TASK';
  /** Emitted with the type of an item when the player wants to know more about it. */
  static readonly EVENT_ENTITY_CLICK = 'TaskViewComponent.EVENT_ENTITY_CLICK';

  /** The button can only be pressed while the order is complete. */
  button: Button | null = null;
  /** The views of the wanted items by type. If the order asks for two of a type, there are two views. */
  parts: Readonly<Record<string, readonly TaskPartViewComponent[]>> = {};
  /** The views of the rewards. */
  rewards: readonly Node[] = [];
  /** These nodes are visible while an item is missing. */
  commonNodes: readonly Node[] = [];
  /** These nodes are visible while the order is complete. */
  activeNodes: readonly Node[] = [];
  contentNode!: Node;
  /** These nodes pulse while the order is complete. */
  bouncingNodes: readonly Node[] = [];
  bouncingFactor = 1.03;
  bouncingDuration = 1.6;
  /** Whether a new card fades in. */
  appearFromInvis = false;
  fadeInDelay = 0.25;
  fadeInDuration = 0.5;
  toggleOnClip: Clip | null = null;
  toggleOffClip: Clip | null = null;

  #task: Task | null = null;
  #isComplete: boolean | null = null;
  #toggling: ClipAnimation | null = null;

  override onLoad(): void {
    if (this.bouncingNodes.length === 0) this.bouncingNodes = [this.contentNode];
    for (const clip of [this.toggleOnClip, this.toggleOffClip])
      if (clip) this.node.getComponent(ClipPlayer)?.add(clip);
  }

  getPartViews(type: string): readonly TaskPartViewComponent[] {
    return this.parts[type] ?? [];
  }

  /** To be called when the button is pressed. */
  emitEventInput(): void {
    this.node.emit(TaskViewComponent.EVENT_INPUT_TASK);
  }

  updateState(task: Task): void {
    const { isActive } = task;
    const clip = isActive ? this.toggleOnClip : this.toggleOffClip;
    const isToggled = this.#isComplete !== null && this.#isComplete !== isActive;
    this.#task = task;
    this.#isComplete = isActive;
    if (this.button) this.button.interactable = isActive;
    if (isToggled) {
      this.#toggling = clip && new ClipAnimation(this.node, clip.name);
      void this.#toggling?.run();
    }
    if (!isActive) this.#rest();
    // A card whose order is no longer complete keeps its look until the animation has ended.
    if (isActive || !this.#toggling) this.showState(task);
    if (this.#toggling) void this.#settle(this.#toggling);
    else if (isActive) this.#bounce();
  }

  animateAppearance(): void {
    if (!this.appearFromInvis) return;
    this.contentNode.opacity = 0;
    this.contentNode.run(seq(wait(this.fadeInDelay), to(this.fadeInDuration, { opacity: 255 }, circIn)));
  }

  protected showState({ parts, state, isActive }: Task): void {
    const { NoActive, PartActive, TaskActive } = TaskPartViewState;
    for (const [type, count] of Object.entries(parts))
      this.getPartViews(type)
        .slice(0, count)
        .forEach((part, i) =>
          part.setState(isActive ? TaskActive : i < (state[type] ?? 0) ? PartActive : NoActive),
        );
    for (const node of this.commonNodes) node.active = !isActive;
    for (const node of this.activeNodes) node.active = isActive;
  }

  async #settle(toggling: ClipAnimation): Promise<void> {
    await toggling.wait;
    // A later animation has started, which updates the card when it ends.
    if (toggling !== this.#toggling || !this.isValid) return;
    this.#toggling = null;
    // The order may have changed meanwhile.
    if (this.#task) this.showState(this.#task);
    if (this.#isComplete) this.#bounce();
  }

  #bounce(): void {
    const { bouncingFactor: scale, bouncingDuration } = this;
    const half = bouncingDuration / 2;
    for (const node of this.bouncingNodes) {
      if (node.countRuns(HINT) > 0) continue;
      node.scale = 1;
      node.run(forever(seq(to(half, { scale }, sineInOut), to(half, { scale: 1 }, sineInOut))), HINT);
    }
  }

  #rest(): void {
    for (const node of this.bouncingNodes) {
      if (node.countRuns(HINT) === 0) continue;
      node.stopRuns(HINT);
      node.scale = 1;
    }
  }
}
