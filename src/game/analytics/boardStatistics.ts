import type { Entity } from '#board/entities/Entity';
import type { PushedStateName } from '#board/entities/State';
import type { EmitRefusal } from '#board/systems/emit-system/EmitData';
import { EmitSystem } from '#board/systems/emit-system/EmitSystem';
import { ResourceEmitValidator } from '#board/systems/emit-system/ResourceEmitValidator';
import { UnlockByResourceSystem } from '#board/systems/lock-system/UnlockByResourceSystem';
import { EntityTaskSystem } from '#board/systems/task-system/EntityTaskSystem';
import { TaskSystem } from '#board/systems/task-system/TaskSystem';
import type { Task } from '#board/tasks/Task';
import type { EventEmitter } from '#core/events/EventEmitter';
import { heard } from '#core/events/heard';
import { type MergeLockType, MergeLockTypes } from '#game/merge/boardNames';
import { EntityStateMetaModule } from '#game/merge/modules/EntityStateMetaModule';
import type { ListenedEvent } from './AnalyticsPresenter';
import type { DeliveryEvent, GameRecord, ItemEvent } from './GameRecord';

type Report = (entity: Entity) => readonly GameRecord[];

const ofItem =
  (event: ItemEvent): Report =>
  ({ type }) => [{ event, data: { item_id: type } }];

const ofDelivery =
  (event: DeliveryEvent): Report =>
  (entity) => {
    const task = entity.getComponent('task');
    return task ? [{ event, data: { task_id: task.id, task_type: task.type } }] : [];
  };

const unlocked: Readonly<Partial<Record<string, Report>>> = {
  [MergeLockTypes.Task]: ofDelivery('delivery_end'),
  [MergeLockTypes.Bubble]: ofItem('bubble_open'),
  [MergeLockTypes.Timer]: ofItem('timer_acceleration'),
  [MergeLockTypes.DelayTimer]: ofItem('timer_acceleration'),
  [MergeLockTypes.LockByTimer]: ofItem('timer_acceleration'),
  [MergeLockTypes.LockByChargeSpend]: ofItem('generator_fast_charge'),
} satisfies Partial<Record<MergeLockType, Report>>;

export interface BoardEmitters {
  /** Announces what happens on the board. */
  readonly eventEmitter: EventEmitter;
  readonly entityState: Pick<EntityStateMetaModule, 'events'>;
}

/** The events of the board that are reported. */
export function boardStatistics({ eventEmitter, entityState }: BoardEmitters): readonly ListenedEvent[] {
  const each = <Item>(
    state: PushedStateName<Item>,
    recordsOf: (item: Item) => readonly GameRecord[],
  ): ListenedEvent => ({
    event: heard(eventEmitter, state),
    records: (items: readonly Item[]) => items.flatMap(recordsOf),
  });
  return [
    {
      event: heard(eventEmitter, EmitSystem.STATE_VALIDATE_ERROR),
      records: (refusals: readonly EmitRefusal[]) =>
        refusals.some(({ code }) => code === ResourceEmitValidator.VALIDATE_ERROR_NO_RESOURCE)
          ? [{ event: 'not_enough_energy' }]
          : [],
    },
    {
      event: heard(eventEmitter, UnlockByResourceSystem.STATE_NO_RESOURCE),
      records: () => [{ event: 'not_enough_crystals' }],
    },
    each(EntityTaskSystem.STATE_CREATE_TASKS, ({ entity }) => ofDelivery('delivery_start')(entity)),
    each(EntityTaskSystem.STATE_COMPLETE_TASK, ({ entity }) => ofDelivery('delivery_sent')(entity)),
    each(
      UnlockByResourceSystem.STATE_UNLOCK_BY_RESOURCE,
      ({ entity, lock }) => unlocked[lock.type]?.(entity) ?? [],
    ),
    {
      event: heard(eventEmitter, TaskSystem.STATE_COMPLETE_TASK),
      records: ({ task }: { readonly task: Task }) => [
        {
          event: 'task_complete',
          data: { name: 'merge', task_id: task.id, task_type: task.type, step: String(task.group) },
        },
      ],
    },
    {
      event: heard(entityState.events, EntityStateMetaModule.EVENT_ADD_NEW_ENTITY),
      records: ({ entity }: { readonly entity: string }) => [
        { event: 'new_item', data: { item_id: entity } },
      ],
    },
  ];
}
