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

/** The inputs of the player on the board and outside of it, and the time that passes. */
export type BoardOp =
  | { op: 'touch'; at: Position }
  | { op: 'drag'; from: Position; to: Position }
  /** These inputs are for two fingers, each with its own item. */
  | { op: 'down'; finger: number; at: Position }
  | { op: 'move'; finger: number; at: Position }
  | { op: 'up'; finger: number; at: Position | null }
  | { op: 'hold'; at: Position }
  | { op: 'release' }
  /** A button for the item at this place or, without a place, for the selected item. */
  | { op: 'button'; name: ButtonName; at: Position | null }
  | { op: 'choose'; at: Position; pick: number }
  | { op: 'fetch' }
  | { op: 'take'; slot: number }
  /** An order that is touched several times. If it is stale, it is no longer in the list. */
  | { op: 'order'; index: number; times: number; isStale: boolean }
  | { op: 'gift'; type: string }
  | { op: 'money'; name: string; amount: number }
  /** The board has made the piece for the present story of the house. */
  | { op: 'piece' }
  /** A task of the house that is touched several times. */
  | { op: 'restore'; index: number; times: number }
  /** Changes the progress to another day and another story. */
  | { op: 'goTo'; day: number; isLastTask: boolean; story: number }
  /** The beginning of a day or of a story has been told. */
  | { op: 'begin'; collection: CollectionKeys }
  /** A story moves a person to another place. */
  | { op: 'walk'; who: string; to: string }
  /** Takes the daily reward. */
  | { op: 'claim' }
  | { op: 'buy'; shelf: Shelf; index: number; times: number }
  | { op: 'reroll' }
  /** Buys something for money, with several touches. */
  | { op: 'pay'; index: number; times: number }
  /** Does what the coin event waits for: opens its window, adds coins from the board, or takes a reward. */
  | { op: 'event'; coins: number }
  | { op: 'wait'; seconds: number }
  /** The game is in the background during this time. */
  | { op: 'sleep'; seconds: number };

/** Events that concern the device, the network and the run of the game. */
export type DeviceOp =
  | { op: 'clock'; seconds: number }
  | { op: 'network'; isOnline: boolean; trouble: number }
  | { op: 'room'; isFull: boolean }
  | { op: 'leave' }
  /** The game is killed, either while playing or while saving at the end. A number of further writes still succeeds. */
  | { op: 'kill'; isLeaving: boolean; writes: number }
  /** The player continues on another device. */
  | { op: 'elsewhere' };

/** A single event of the simulation. It is plain data, so that a game can be repeated and shortened. */
export type Op = BoardOp | DeviceOp;
