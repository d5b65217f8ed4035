import type { InputType } from '#board/input/Input';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { InventoryInputHandler } from '#board/systems/inventory-system/InventoryInputHandler';
import { UnlockByResourceInputHandler } from '#board/systems/lock-system/UnlockByResourceInputHandler';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { EntityTaskInputHandler } from '#board/systems/task-system/EntityTaskInputHandler';
import { CompleteTimerInputHandler } from '#board/systems/timer-system/CompleteTimerSystem';
import type { CollectionKeys } from '#game/house/tasks/AdventureTask';
import type { Position } from '#game/testing/Board';

export const buttons = {
  activate: ActivationInputHandler.INPUT_TYPE_ACTIVATE,
  unlock: UnlockByResourceInputHandler.INPUT_TYPE,
  sell: SaleInputHandler.INPUT_TYPE_SALE,
  undo: SaleInputHandler.INPUT_TYPE_UNDO_SALE,
  store: InventoryInputHandler.INPUT_TYPE_ADD_ITEM,
  completeTimer: CompleteTimerInputHandler.INPUT_TYPE_COMPLETE_TIMER,
  completeDelivery: EntityTaskInputHandler.INPUT_TYPE_COMPLETE_TASK,
} satisfies Record<string, InputType>;

export type ButtonName = keyof typeof buttons;

/** Kinds of offers that are paid with crystals. */
export const shelves = ['inventorySlot', 'energy', 'flashSale', 'daily'] as const;
export type Shelf = (typeof shelves)[number];

/** What the player does on the board and beside it, and the time that passes there. */
export type BoardOp =
  | { op: 'touch'; at: Position }
  | { op: 'drag'; from: Position; to: Position }
  /** Two fingers, each with its own item. */
  | { op: 'down'; finger: number; at: Position }
  | { op: 'move'; finger: number; at: Position }
  | { op: 'up'; finger: number; at: Position | null }
  | { op: 'hold'; at: Position }
  | { op: 'release' }
  /** A button that belongs to the item there or, without a place, to the selected one. */
  | { op: 'button'; name: ButtonName; at: Position | null }
  | { op: 'choose'; at: Position; pick: number }
  | { op: 'fetch' }
  | { op: 'take'; slot: number }
  /** Touched so many times; a stale one has left the list. */
  | { op: 'order'; index: number; times: number; isStale: boolean }
  | { op: 'gift'; type: string }
  | { op: 'money'; name: string; amount: number }
  /** The board has made what the present story of the house asks for. */
  | { op: 'piece' }
  /** A task of the house, touched so many times. */
  | { op: 'restore'; index: number; times: number }
  /** The house comes to another day, and to one of the stories for which the board makes a piece. */
  | { op: 'goTo'; day: number; isLastTask: boolean; story: number }
  /** The story tells of a new day, or of the piece that the board is to make. */
  | { op: 'begin'; collection: CollectionKeys }
  /** The story leads somebody to another place. */
  | { op: 'walk'; who: string; to: string }
  /** Today's reward. */
  | { op: 'claim' }
  | { op: 'buy'; shelf: Shelf; index: number; times: number }
  | { op: 'reroll' }
  /** Something for money, touched so many times. */
  | { op: 'pay'; index: number; times: number }
  /** Whatever the coin event waits for: a look at its window, coins from the board, or the claim of a target. */
  | { op: 'event'; coins: number }
  | { op: 'wait'; seconds: number }
  /** The game is in the background meanwhile. */
  | { op: 'sleep'; seconds: number };

/** What becomes of the device, the network and the run of the game. */
export type DeviceOp =
  | { op: 'clock'; seconds: number }
  | { op: 'network'; isOnline: boolean; trouble: number }
  | { op: 'room'; isFull: boolean }
  | { op: 'leave' }
  /** Dies without notice, or while it puts everything away; so many more writes come through. */
  | { op: 'kill'; isLeaving: boolean; writes: number }
  /** The player goes on at another device. */
  | { op: 'elsewhere' };

/** One thing that happens. Plain data, so that a game can be repeated and cut down. */
export type Op = BoardOp | DeviceOp;
