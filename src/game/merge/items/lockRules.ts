import type { ComponentKey } from '#board/entities/ComponentTypes';
import { LAYER_DEFAULT } from '#board/entities/Entity';
import type { LockDescription } from '#board/systems/lock-system/LockSystem';
import type { MergeLockType } from '../boardNames';

/** A lock description whose component keys the compiler checks. */
interface LockRule extends LockDescription {
  readonly components: readonly ComponentKey[];
  readonly removeOnUnlock?: readonly ComponentKey[];
}

const switchOff = (...components: ComponentKey[]): LockRule => ({ layers: [LAYER_DEFAULT], components });

/** What each type of lock does to an item. "lockByTimer" has no rule, since it creates locks of other types. */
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
      'lockOnEmit',
      'reduceUnlockByResource',
      'uniqueActivation',
      'resource',
    ),
    removeOnUnlock: ['removeOnTimerExpired', 'emitOnRemove'],
  },
  task: switchOff('task'),
};
