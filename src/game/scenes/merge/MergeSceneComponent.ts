import { Input, type InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import type { ReactionTable } from '#board/systems/game-action/reaction';
import type { Task } from '#board/tasks/Task';
import { GridViewComponent as Grid } from '#board/view/GridViewComponent';
import { TaskCollectionViewComponent as Orders } from '#board/view/tasks/TaskCollectionViewComponent';
import { Inject } from '#core/di/Inject';
import { input } from '#engine/input/input';
import { inBackground } from '#framework/inBackground';
import type { PresenterManager } from '#framework/presenters/PresenterManager';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';
import type { SceneOptions } from '#framework/scenes/SceneComponent';
import { Actions } from '../../actions/Actions';
import { BackdropEntityValidator } from '../../merge/assembly/BackdropEntityValidator';
import type { BoardParts } from '../../merge/assembly/BoardSurroundings';
import type { MergeGame } from '../../merge/MergeGame';
import { type BesideBoard, followBoard } from '../../merge/view/besideBoard';
import type { BoardGrid } from '../../merge/view/boardGrid';
import { createBoardScreen } from '../../merge/view/createBoardScreen';
import type { OrderList } from '../../merge/view/orders/orderList';

declare module '#core/di/Services' {
  interface Services {
    MergeScenePresenterManager: PresenterManager;
  }
}

/** Which input a touch of the grid becomes. */
const inputs: readonly (readonly [event: string, type: InputType, force?: boolean])[] = [
  [Grid.EVENT_INPUT, Input.TYPE_RAW],
  [Grid.EVENT_HOLD_START, Input.TYPE_HOLD_START],
  [Grid.EVENT_HOLD_END, Input.TYPE_HOLD_END],
  [Grid.EVENT_DRAG_START, Input.TYPE_DRAG_START],
  [Grid.EVENT_DRAG, Input.TYPE_DRAG],
  // A drag that has begun ends, also while animations lock the board.
  [Grid.EVENT_DROP, Input.TYPE_DROP, true],
];

/** Opens the player's board, hands it what the finger does, and lets its time pass. */
export class MergeSceneComponent extends PresenterSceneComponent {
  grid!: BoardGrid;
  orders!: OrderList;
  beside!: BesideBoard;
  #game: MergeGame | null = null;

  protected get presenterManager() {
    return Inject(this, 'MergeScenePresenterManager');
  }

  get game(): MergeGame {
    if (!this.#game) throw new Error('The board is not open');
    return this.#game;
  }

  override async init(options?: SceneOptions): Promise<void> {
    // With a second finger, two items would be dragged at once.
    input.multiTouch = false;
    await super.init(options);
    const services = {
      BackdropEntityValidator: new BackdropEntityValidator(Inject(this, 'BackdropManager')),
      NoCurrentWindow: Inject(this, 'NoCurrentWindow'),
      playSound: Inject(this, 'PlaySound'),
      rewardEffects: Inject(this, 'RewardVFXDecorator'),
    };
    const userItems = this.presenterManager.needPresenter('UserItem');
    const open = Inject(this, 'MergeGame');
    const game = open((board) => {
      const screen = createBoardScreen(board, { grid: this.grid, orders: this.orders, userItems }, services);
      return { ...screen, Reactions: [...screen.Reactions, ...this.#followBoard(board)] };
    });
    this.#game = game;
    game.load(Inject(this, 'BoardSurroundings').Documents.state);
    for (const [event, type, force] of inputs)
      this.grid.node.on(event, (data) => this.input(type, data as InputData, { force }), this);
    const { node: orders } = this.orders.collection;
    orders.on(
      Orders.EVENT_INPUT_TASK,
      (task: Task) => this.input(TaskInputHandler.INPUT_TYPE, { task }),
      this,
    );
    orders.on(Orders.EVENT_ENTITY_CLICK, (type: string) => this.#showLine(type), this);
  }

  override async run(): Promise<void> {
    await super.run();
    const { game } = this;
    await game.process();
    // The player may have left while the board came up.
    if (this.#game !== game) return;
    game.tick();
    this.schedule(() => game.tick(), 1);
  }

  override async release(): Promise<void> {
    input.multiTouch = true;
    this.unschedule();
    // There is none if it could not be opened.
    const game = this.#game;
    if (game) {
      // A held generator would go on by itself, and save over the next visit.
      this.input(Input.TYPE_HOLD_END);
      game.leave();
      this.#game = null;
    }
    await super.release();
  }

  /** Tells how to get an item of that type. */
  #showLine(entityKey: string): void {
    inBackground(Inject(this, 'ActionManager').run(Actions.ShowEntityLineWindow, { entityKey }));
  }

  #followBoard(board: BoardParts): ReactionTable {
    return followBoard(this.beside, board, {
      i18n: Inject(this, 'I18N'),
      input: (type, data, options) => this.input(type, data, options),
      runAction: (name, options) => inBackground(Inject(this, 'ActionManager').run(name, options)),
    });
  }

  /** The board may refuse the input, which is shown by the board itself. */
  input(type: InputType, data: InputData = {}, { force = false, ignoreValidate = false } = {}): void {
    this.game.input(new Input({ type, data }), force, ignoreValidate);
  }
}
