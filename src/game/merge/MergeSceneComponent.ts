import { Input, type InputType } from '#board/input/Input';
import type { InputData } from '#board/input/InputData';
import type { ReactionTable } from '#board/systems/game-action/reaction';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { TaskInputHandler } from '#board/systems/task-system/TaskInputHandler';
import type { Task } from '#board/tasks/Task';
import { GridViewComponent as Grid } from '#board/view/GridViewComponent';
import { TaskCollectionViewComponent as Orders } from '#board/view/tasks/TaskCollectionViewComponent';
import { Inject } from '#core/di/Inject';
import { input } from '#engine/input/input';
import type { Touch } from '#engine/input/Touch';
import type { ActionName, Told } from '#framework/actions/ActionNames';
import { inBackground } from '#framework/inBackground';
import type { PresenterManager } from '#framework/presenters/PresenterManager';
import { PresenterSceneComponent } from '#framework/presenters/PresenterSceneComponent';
import type { ScenarioManager } from '#framework/scenarios/ScenarioManager';
import type { SceneOptions } from '#framework/scenes/SceneComponent';
import type { CursorComponent } from '#framework/ui/cursor/CursorComponent';
import { LateTapFilter } from '#framework/ui/LateTapFilter';
import { system } from '#system/system';
import { BackdropEntityValidator } from './assembly/BackdropEntityValidator';
import type { BoardParts, BoardScreen } from './assembly/BoardSurroundings';
import type { InventorySlotViewComponent } from './inventory/InventorySlotViewComponent';
import type { MergeGame } from './MergeGame';
import { type BoardTutorials, openTutorials } from './tutorial/openTutorials';
import { applicationReactions } from './view/applicationReactions';
import { type BesideBoard, followBoard } from './view/besideBoard';
import type { BoardGrid } from './view/boardGrid';
import { createBoardScreen } from './view/createBoardScreen';
import type { OrderList } from './view/orders/orderList';

declare module '#core/di/Services' {
  interface Services {
    MergeScenePresenterManager: PresenterManager;
  }
}

/** The events of the grid, and the types of input that they become. */
const inputs: readonly (readonly [event: string, type: InputType])[] = [
  [Grid.EVENT_INPUT, Input.TYPE_RAW],
  [Grid.EVENT_HOLD_START, Input.TYPE_HOLD_START],
  [Grid.EVENT_HOLD_END, Input.TYPE_HOLD_END],
  [Grid.EVENT_DRAG_START, Input.TYPE_DRAG_START],
  [Grid.EVENT_DRAG, Input.TYPE_DRAG],
];

/** The longest time in seconds from a tap on an item to one on its button, for players who tap quickly. */
const NEXT_TAP = 0.6;

/** Opens the player's board, passes touches to it, and advances its timers every second. */
export class MergeSceneComponent extends PresenterSceneComponent {
  grid!: BoardGrid;
  orders!: OrderList;
  beside!: BesideBoard;
  inventory!: InventorySlotViewComponent;
  cursor!: CursorComponent;
  #game: MergeGame | null = null;
  #tutorials: BoardTutorials | null = null;

  protected get presenterManager() {
    return Inject(this, 'MergeScenePresenterManager');
  }

  get game(): MergeGame {
    if (!this.#game) throw new Error('The board is not open');
    return this.#game;
  }

  /** Whether a tutorial is playing. */
  get isTeaching(): boolean {
    return this.#tutorials?.player.isPlaying ?? false;
  }

  /** Plays scenarios that can also point at cells and items of the board. */
  get scenarios(): ScenarioManager | null {
    return this.#tutorials?.scenarios ?? null;
  }

  #stopWatching = () => {};

  override async init(options?: SceneOptions): Promise<void> {
    // With a second finger, two items would be dragged at once.
    input.multiTouch = false;
    await super.init(options);
    const game = Inject(this, 'MergeGame')((board) => this.#createScreen(board));
    this.#game = game;
    game.load(Inject(this, 'BoardSurroundings').Documents.state);
    for (const [event, type] of inputs)
      this.grid.node.on(event, (data: InputData) => this.#touch(type, data), this);
    this.grid.node.on(Grid.EVENT_DROP, this.#drop, this);
    const { node: orders } = this.orders.collection;
    orders.on(
      Orders.EVENT_INPUT_TASK,
      (task: Task) => this.input(TaskInputHandler.INPUT_TYPE, { task }),
      this,
    );
    orders.on(Orders.EVENT_ENTITY_CLICK, (type: string) => this.#showLine(type), this);
  }

  override async run(): Promise<void> {
    const { game } = this;
    // The player may leave at any moment while the board is opening.
    await super.run();
    if (this.#game === game) await game.process();
    if (this.#game !== game) return;
    game.tick();
    this.schedule(() => game.tick(), 1);
    // Update the prices when the player returns to the app. They would otherwise include time that has already passed.
    this.#stopWatching = system.on('show', () => game.tick());
  }

  override async release(): Promise<void> {
    input.multiTouch = true;
    this.unschedule();
    this.#stopWatching();
    this.#tutorials?.player.leave();
    // There is no board if it could not be opened.
    const game = this.#game;
    if (game) {
      // End a hold. The held generator would otherwise continue to emit, and this board would overwrite the next one.
      this.input(Input.TYPE_HOLD_END);
      game.leave();
      this.#game = null;
    }
    await super.release();
  }

  #createScreen(board: BoardParts): BoardScreen {
    const { grid, orders, inventory, cursor } = this;
    const services = {
      ActionManager: Inject(this, 'ActionManager'),
      BackdropManager: Inject(this, 'BackdropManager'),
      EventEmitter: Inject(this, 'EventEmitter'),
      I18N: Inject(this, 'I18N'),
      MetaGameManager: Inject(this, 'MetaGameManager'),
      WindowManager: Inject(this, 'WindowManager'),
    };
    const tutorials = openTutorials(board, {
      ...services,
      touch: (spot) => this.input(Input.TYPE_RAW, spot, { force: true }),
    });
    this.#tutorials = tutorials;
    const userItems = this.presenterManager.needPresenter('UserItem');
    const screen = createBoardScreen(
      board,
      { grid, orders, userItems, inventory: inventory.node, cursor },
      {
        BackdropEntityValidator: new BackdropEntityValidator(services.BackdropManager),
        NoCurrentWindow: Inject(this, 'NoCurrentWindow'),
        playSound: Inject(this, 'PlaySound'),
        rewardEffects: Inject(this, 'RewardVFXDecorator'),
        tutorials,
      },
    );
    const application = applicationReactions({
      eventEmitter: services.EventEmitter,
      runAction: (name, ...told) => this.#runAction(name, ...told),
      input: (type, data) => this.input(type, data),
    });
    return { ...screen, Reactions: [...application, ...screen.Reactions, ...this.#followBoard(board)] };
  }

  #runAction<Name extends ActionName>(name: Name, ...told: Told<Name>): void {
    inBackground(Inject(this, 'ActionManager').run(name, ...told));
  }

  /** Explains how to get an item of that type. */
  #showLine(entityKey: string): void {
    this.#runAction('ShowEntityLineWindow', { entityKey });
  }

  #followBoard(board: BoardParts): ReactionTable {
    return followBoard(this.beside, board, {
      i18n: Inject(this, 'I18N'),
      input: (type, data, options) => this.input(type, data, options),
      runAction: (name, ...told) => this.#runAction(name, ...told),
    });
  }

  #touch(type: InputType, data: InputData): void {
    if (this.input(type, data) || type !== Input.TYPE_RAW) return;
    // While an item is being sold, the board refuses touches. A player who has already gone on to the next item wants to
    // sell that one, too, and must not press "Undo" in the place of "Sell".
    this.beside.panel.undo.node.need(LateTapFilter).ignoreAll(NEXT_TAP);
  }

  /** Stores an item that is dropped on the inventory's button, unless animations lock the board. */
  #drop(data: InputData, touch: Touch): void {
    const { grid, startCell: cell, entity } = data;
    const isOverInventory = this.inventory.node.active && this.inventory.isHover(touch);
    if (isOverInventory)
      this.input(InventoryInputHandler.INPUT_TYPE_ADD_ITEM, { grid, cell, entity, slotIndex: 1 });
    // End the drag in any case, even if animations lock the board or a window covers it. An item that is not stored would
    // otherwise stay beside its cell, where it cannot be tapped.
    const drop = isOverInventory ? { ...data, cell: undefined } : data;
    this.input(Input.TYPE_DROP, drop, { force: true, ignoreValidate: true });
  }

  /** Does nothing without a board, because windows can open before it is there and after the player has left it. */
  switchHelpSystem(on: boolean): void {
    this.#game?.switchHelpSystem(on);
  }

  /**
   * Returns whether the board accepts the input. A refusal is shown by the board itself. Fingers also touch a board that has
   * just been left, until the curtain covers it.
   */
  input(type: InputType, data: InputData = {}, { force = false, ignoreValidate = false } = {}): boolean {
    return this.#game?.input(new Input({ type, data }), force, ignoreValidate) ?? false;
  }
}
