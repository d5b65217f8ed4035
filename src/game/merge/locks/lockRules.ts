import type { ComponentKey } from '#board/entities/ComponentTypes';
import { LAYER_DEFAULT } from '#board/entities/Entity';
import type { MergeLockType } from '../boardNames';

export interface LockRule {
  /** The layers of the locked item's cell that the lock acts on. */
  readonly layers: readonly number[];
  /** Switched off while the lock holds. */
  readonly components: readonly ComponentKey[];
  /** Taken away when it opens. */
  readonly removeOnUnlock?: readonly ComponentKey[];
}

const switchOff = (...components: ComponentKey[]): LockRule => ({ layers: [LAYER_DEFAULT], components });

/** "lockByTimer" has no rule: it makes locks of the other types. */
export const lockRules: Readonly<Record<Exclude<MergeLockType, 'lockByTimer'>, LockRule>> = {
  web: switchOff('taskPart', 'drag', 'moveOnDrop', 'emitOnTap', 'emitOnRemove', 'inventoryItem', 'resource'),
  lockByChargeSpend: switchOff('emitOnTap', 'emitOnRemove', 'emitAuto', 'resource'),
  timer: switchOff('task', 'emitOnTap', 'emitOnRemove', 'emitAuto', 'removeOnTap', 'resource'),
  delayTimer: switchOff('emitOnTap', 'emitOnRemove', 'emitAuto', 'inventoryItem', 'resource'),
  lockByEntity: switchOff(
    'sale',
    'taskPart',
    'moveOnDrop',
    'emitOnTap',
    'emitOnRemove',
    'collectResourceOnTap',
    'inventoryItem',
    'resource',
  ),
  bubble: {
    ...switchOff(
      'sale',
      'merge',
      'taskPart',
      'emitAuto',
      'emitOnTap',
      'collectResourceOnTap',
      'inventoryItem',
      'reduceUnlockByResource',
      'uniqueActivation',
      'resource',
    ),
    removeOnUnlock: ['removeOnTimerExpired', 'emitOnRemove'],
  },
  task: switchOff('task'),
};
