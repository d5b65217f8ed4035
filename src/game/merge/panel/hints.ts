import type { Entity } from '#board/entities/Entity';
import type { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import type { I18N } from '#framework/i18n/I18N';
import type { TextIn } from '#framework/i18n/TextKeys';
import { runtimeWords } from '#game/kit/pieces/texts';
import type { IEntityInfoProducer } from '../info/EntityInfoProducer';
import { entityMatcher, type EntityQueryType } from '../items/EntityQuery';
import type { DataLabelResolver } from './textInfoStates';

interface Hint {
  readonly key: TextIn<'merge'>;
  readonly is?: readonly EntityQueryType[];
  readonly isNot?: readonly EntityQueryType[];
  /** Whether this hint is shown without any others. */
  readonly isAlone?: true;
}

/** Hints about what an item does and how to unlock it, the most important ones first. */
const hints: readonly Hint[] = [
  { key: 'collect_resource_on_tap_hint', is: ['Resource'] },
  {
    key: 'lock_on_activate_hint',
    is: ['UniqueActivateEntity'],
    isNot: ['LockedEntity', 'UniqueActivateEntityIsRestricted'],
  },
  { key: 'lock_on_activate_hint', is: ['SelectableEmitEntity'], isNot: ['LockedEntity'] },
  {
    key: 'lock_on_activate_while_opening_hint',
    is: ['UniqueActivateEntity', 'UniqueActivateEntityIsRestricted'],
    isNot: ['LockedEntity'],
  },
  { key: 'opening_chest_hint', is: ['UniqueActivateEntity', 'DelayTimerLockedEntity'] },
  { key: 'generator_hint', is: ['Generator'] },
  { key: 'auto_generator_hint', is: ['AutoGenerator'] },
  { key: 'lock_on_web_hint', is: ['WebLockedEntity'], isAlone: true },
  { key: 'remove_on_merge_neighbor_hint', is: ['Box'], isAlone: true },
  {
    key: 'lock_on_charge_spend_hint',
    is: ['ChargingGenerator'],
    isNot: ['BubbleLockedEntity'],
    isAlone: true,
  },
  { key: 'delivery_generator', is: ['DeliveryGenerator'], isAlone: true },
  { key: 'entity_hint', is: ['MergebleEntity'], isNot: ['NoMergebleEntity', 'LockedEntity'] },
  {
    key: 'entity_max_level_hint',
    isNot: [
      'MergebleEntity',
      'LockedEntity',
      'Generator',
      'UniqueActivateEntity',
      'SelectableEmitEntity',
      'AutoGenerator',
      'Resource',
    ],
  },
  { key: 'unlock_hint', is: ['LockedEntity'], isNot: ['UniqueActivateEntity'], isAlone: true },
];

/** The panel has room for two hints. */
const MOST_HINTS = 2;

export interface HintOptions {
  readonly entityFinder: ByConfigEntityFinder;
  readonly infoProducer: IEntityInfoProducer;
  readonly i18n: Pick<I18N, 't'>;
}

/** Returns the hints for the item in the cell or, if there are none, its name. */
export function createHintLabel({ entityFinder, infoProducer, i18n }: HintOptions): DataLabelResolver {
  const matches = entityMatcher(entityFinder);

  const write = (entity: Entity, { key }: Hint): string => {
    const resource = entity.getEnabledComponent('resource');
    if (key !== 'collect_resource_on_tap_hint' || !resource) return `merge.${key}`;
    const line = infoProducer.getEntityLine(entity.type)?.name ?? '';
    return i18n.t(`merge.${key}`, { value: resource.amount, resource: `merge.plural_${line}` });
  };

  return ({ cellEntity: entity }) => {
    if (!entity) return { key: 'merge.merge-info-no-entity' };
    const found = hints.filter(
      ({ is = [], isNot = [] }) =>
        is.every((name) => matches(entity, name)) && !isNot.some((name) => matches(entity, name)),
    );
    const alone = found.find(({ isAlone }) => isAlone);
    const texts = (alone ? [alone] : found.slice(0, MOST_HINTS)).map((hint) => write(entity, hint));
    if (texts.length === 0) return runtimeWords(infoProducer.getEntityLabel(entity.type) ?? entity.type);
    const [first, second] = texts;
    return { key: second ? '{{first}} {{second}}' : '{{first}}', params: { first, second } };
  };
}
