import type { Entity } from '#board/entities/Entity';
import { DragSystem } from '#board/systems/drag/DragSystem';
import type { EmitRecord } from '#board/systems/emit-system/EmitData';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { EntityPoolSystem } from '#board/systems/entity-pool-system/EntityPoolSystem';
import { InventorySystem } from '#board/systems/inventory-system/InventorySystem';
import { type LockedSpot, LockSystem } from '#board/systems/lock-system/LockSystem';
import { MergeSystem } from '#board/systems/merge-system/MergeSystem';
import { PopUpMessageSystem } from '#board/systems/pop-up-message-system/PopUpMessageSystem';
import { RemoveOnChargeSpendSystem } from '#board/systems/remove-system/RemoveOnChargeSpendSystem';
import { RemoveOnEmitSystem } from '#board/systems/remove-system/RemoveOnEmitSystem';
import { RemoveOnMergeNeighborSystem } from '#board/systems/remove-system/RemoveOnMergeNeighborSystem';
import { RemoveSystem } from '#board/systems/RemoveSystem';
import { CollectResourceSystem } from '#board/systems/resource-system/CollectResourceSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import type { Task } from '#board/tasks/Task';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { getEntityInfo } from '#game/player/getEntityInfo';
import { MergeLockTypes, PopUpMessageLabel } from '../../boardNames';
import type { EntityMatcher } from '../../items/EntityQuery';
import { sound, type SoundRow } from './sounds';

const messageSounds: Readonly<Record<string, Playback>> = {
  [PopUpMessageLabel.GridFull]: Playback.FilledGrid,
  [PopUpMessageLabel.ChargingGenerator]: Playback.Charging,
} satisfies Partial<Record<PopUpMessageLabel, Playback>>;

/** Each level of a line sounds higher than the one before; from the ninth on they sound alike. */
function mergeSound({ type }: Entity): Playback {
  const name = `mergeEntity${getEntityInfo(type)?.lineNumber}`;
  return Object.values(Playback).find((playback) => playback === name) ?? Playback.MergeEntity9;
}

const byTap = ({ trigger }: EmitRecord) => trigger === 'emitOnTap';
const unlocked = (type: string, name: Playback) => (records: readonly LockedSpot[]) =>
  records.some(({ lock }) => lock.type === type) ? name : null;

/**
 * The sound of an order that becomes complete. The first update of a visit is ignored: it only reports the
 * initial state.
 */
function readyOrder(): (records: readonly { tasks: readonly Task[] }[]) => Playback | null {
  const ready = new WeakSet<Task>();
  let isFirst = true;
  return (updates) => {
    let rings = false;
    for (const task of updates.flatMap(({ tasks }) => tasks)) {
      if (task.isActive && !ready.has(task)) rings = !isFirst;
      if (task.isActive) ready.add(task);
      else ready.delete(task);
    }
    isFirst = false;
    return rings ? Playback.Order : null;
  };
}

/** The sounds of each world state, for one visit. */
export const boardSounds = (matches: EntityMatcher): readonly SoundRow[] => [
  sound(RemoveOnEmitSystem.STATE_REMOVE_ON_EMIT, Playback.RemoveGenerator),
  sound(RemoveOnChargeSpendSystem.STATE_REMOVE_ON_CHARGE_SPEND, Playback.RemoveGenerator),
  sound(PopUpMessageSystem.STATE_SHOW_MESSAGE, (messages) => {
    const heard = messages.find(({ message }) => message in messageSounds);
    return heard ? messageSounds[heard.message]! : null;
  }),
  sound(CollectResourceSystem.STATE_COLLECT_RESOURCE, Playback.RemoveResource),
  sound(EntityPoolSystem.STATE_POP_ENTITY, ([popped]) =>
    popped?.entity ? Playback.GetEntityFromStorage : null,
  ),
  sound(DragSystem.STATE_MOVE, Playback.PreventMerge),
  sound(MergeSystem.STATE_MERGE, ([merge]) => (merge ? mergeSound(merge.mergedEntities[0]) : null)),
  sound(RemoveOnMergeNeighborSystem.STATE_REMOVE_ON_MERGE_NEIGHBOR, Playback.RemoveBox),
  sound(EmitSystem.STATE_EMIT, (records) => (records.some(byTap) ? Playback.Generator1 : null)),
  sound(TaskSystem.STATE_UPDATE_TASKS, readyOrder()),
  sound(TaskSystem.STATE_COMPLETE_TASK, Playback.OrderCompleted),
  sound(
    LockSystem.STATE_UNLOCK,
    unlocked(MergeLockTypes.Bubble, Playback.BubbleBurst),
    unlocked(MergeLockTypes.LockByChargeSpend, Playback.RestoreGenerator),
    (records) =>
      records.some(
        ({ entity, lock }) =>
          lock.type === MergeLockTypes.DelayTimer && matches(entity, 'UnlockedActivatedEntity'),
      )
        ? Playback.ChestOpen
        : null,
  ),
  sound(RemoveSystem.STATE, (records) =>
    records.some(({ entity }) => matches(entity, 'BubbleLockedEntity')) ? Playback.BubbleBurst : null,
  ),
  sound(InventorySystem.STATE_GET_ITEM, Playback.InventoryGetItem),
  sound(InventorySystem.STATE_ADD_ITEM, Playback.InventoryAddItem),
  sound(InventorySystem.STATE_NO_EMPTY_CELL, Playback.FilledGrid),
  sound(InventorySystem.STATE_NO_ADD_ITEM, Playback.FilledGrid),
];
