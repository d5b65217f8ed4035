import type { ComponentKey } from '#board/entities/ComponentTypes';
import type { Entity } from '#board/entities/Entity';
import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { ComponentCondition, EntityQuery, FieldCondition } from '#board/finders/EntityQuery';

const has = (key: ComponentKey, fieldCondition?: Record<string, FieldCondition>): ComponentCondition => ({
  key,
  enabled: true,
  ...(fieldCondition && { fieldCondition }),
});

const unlocked: ComponentCondition = { key: 'lock', enabled: false };

const equals = (value: FieldCondition['value']): FieldCondition => ({ value, operator: '=' });
const someOf: FieldCondition = { value: 0, operator: '>' };

/** Queries that check a property of an item, by name. */
const EntityQuery = {
  Box: { components: [has('removeOnMergeNeighbor')] },
  MergebleEntity: { components: [has('merge')] },
  NoMergebleEntity: {
    components: [has('preventMergeOnEmit'), has('lockOnChargeSpend', { currentEmitCount: someOf })],
  },
  LockedEntity: { components: [has('lock')] },
  UniqueActivateEntity: { components: [has('uniqueActivation')] },
  WebLockedEntity: { components: [has('lock', { type: equals('web') })] },
  DelayTimerLockedEntity: { components: [has('lock', { type: equals('delayTimer') })] },
  Resource: { components: [has('collectResourceOnTap'), has('resource', { amount: someOf }), unlocked] },
  Generator: { components: [has('emitOnTap'), unlocked] },
  ChargingGenerator: { components: [has('lock'), has('lockOnChargeSpend')] },
  AutoGenerator: { components: [has('emitAuto'), unlocked] },
  DeliveryGenerator: { type: 'delivery-2' },
  UniqueActivateEntityIsRestricted: { components: [has('uniqueActivation', { isRestricted: equals(true) })] },
  UnlockedActivatedEntity: { components: [has('activation', { isActivated: equals(true) }), unlocked] },
  NewSelected: { components: [has('selectionState', { isNewCell: equals(true) })] },
  ActivateEntity: { components: [has('activation')] },
  SelectableEmitEntity: { components: [has('selectableEntityProbability')] },
  BubbleLockedEntity: { components: [has('lock', { type: equals('bubble') })] },
} satisfies Record<string, EntityQuery>;
export type EntityQueryType = keyof typeof EntityQuery;

/** Returns whether the item fits the query. */
export type EntityMatcher = (entity: Entity, query: EntityQueryType) => boolean;

export const entityMatcher =
  (entityFinder: ByConfigEntityFinder): EntityMatcher =>
  (entity, query) =>
    entityFinder.find([entity], EntityQuery[query]) !== null;
