import { Inject } from '#core/di/Inject';
import { EventListener } from '#core/events/EventListener';
import { Component } from '#engine/nodes/Component';
import type { Run } from '#engine/runs/Run';
import { tree } from '#engine/scenes/tree';
import { UserItem } from '#framework/user-items/UserItem';
import type { AdventureTask } from '../../tasks/AdventureTask';
import { canPay } from '../../tasks/price';
import { JellyJumpAnimation } from '../../ui/tweens/gestures';
import { markLook } from './markLook';

/** A task of the house, on the map. Its look tells whether the player can pay for it. */
export class TaskMarkComponent extends EventListener(Component) {
  /** On the mark's node, when it is touched. */
  static readonly EVENT_SELECT = 'EVENT_TASK_SELECT';

  /** The part that is animated; the component's node keeps its place and size. */
  readonly #content = tree('content');
  #isVisible = false;
  #appearance: Run | null = null;

  override onLoad(): void {
    this.node.addChild(this.#content);
  }

  setTask(task: AdventureTask): void {
    const payResources = Inject(this, 'PayResources');
    const draw = () => {
      this.#content.destroyChildren();
      const click = () => this.node.emit(TaskMarkComponent.EVENT_SELECT);
      this.#content.addChild(markLook(task, canPay(task.price, payResources), click));
    };
    this.stopListen();
    for (const entry of task.price) {
      const item = payResources.get(entry.type)?.getUserItem(entry);
      if (item) this.listenTo(item, UserItem.EVENT_CHANGE_MODEL, draw);
    }
    draw();
  }

  async show(): Promise<void> {
    this.node.active = true;
    if (this.#isVisible) return;
    this.#isVisible = true;
    this.#appearance = new JellyJumpAnimation(this.#content, { scaleIn: true }).start();
    await this.#appearance.done;
  }

  async hide(): Promise<void> {
    this.#isVisible = false;
    this.#appearance?.stop();
    Object.assign(this.#content, { scale: 1, y: 0 });
    this.node.active = false;
  }
}
