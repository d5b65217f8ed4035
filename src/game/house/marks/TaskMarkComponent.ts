import { Component } from '#engine/nodes/Component';
import type { Run } from '#engine/runs/Run';
import { tree } from '#engine/scenes/tree';
import { IndicatorComponent } from '#game/kit/indicators/IndicatorComponent';
import { ActiveStateComponent } from '#game/kit/states/stateComponents';
import { JellyJumpAnimation } from '#game/kit/tweens/gestures';
import { type AdventureTask, TypeTask } from '../tasks/AdventureTask';
import { markLook } from './markLook';

/** Changes the look of a mark for as long as the player can pay for its task. */
class ReadinessIndicator extends IndicatorComponent {
  look!: ActiveStateComponent;

  show(): Promise<void> {
    return this.look.setState(true);
  }

  hide(): Promise<void> {
    return this.look.setState(false);
  }

  isShown(): boolean {
    return this.look.isState(true);
  }
}

/** The mark of a task on the map. Its look shows whether the player can pay for the task. */
export class TaskMarkComponent extends Component {
  /** Emitted on the mark's node when it is touched. */
  static readonly EVENT_SELECT = 'EVENT_TASK_SELECT';

  /** The part that is animated. The component's own node keeps its place and size. */
  readonly #content = tree('content');
  #isVisible = false;
  #appearance: Run | null = null;

  override onLoad(): void {
    this.node.addChild(this.#content);
  }

  setTask(task: AdventureTask): void {
    const click = () => this.node.emit(TaskMarkComponent.EVENT_SELECT);
    const [plain, ready] = [markLook(task, false, click), markLook(task, true, click)];
    const strategy = task.type === TypeTask.MetaEntity ? 'task-mark-special' : 'task-mark';
    const node = tree('look', {}, plain, ready);
    const look = node.addComponent(ActiveStateComponent, { activeNodes: [ready], inactiveNodes: [plain] });
    node.addComponent(ReadinessIndicator, { look, strategy, key: String(task.id) });
    this.#content.destroyChildren();
    this.#content.addChild(node);
  }

  async show(): Promise<void> {
    this.node.active = true;
    if (this.#isVisible) return;
    this.#isVisible = true;
    // Nothing waits for the end of the jump: by then the player sees the house, and wants to touch it.
    this.#appearance = new JellyJumpAnimation(this.#content, { scaleIn: true }).start();
  }

  async hide(): Promise<void> {
    this.#isVisible = false;
    this.#appearance?.stop();
    Object.assign(this.#content, { scale: 1, y: 0 });
    this.node.active = false;
  }
}
