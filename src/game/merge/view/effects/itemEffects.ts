import type { Entity } from '#board/entities/Entity';
import { TimerViewComponent } from '#board/view/TimerViewComponent';
import { viewOf } from '#board/view/viewOf';
import type { Prefab } from '#engine/scenes/prefabs';
import {
  PrefabAnimationCreator,
  type PrefabAnimationOptions,
} from '#game/kit/effects/PrefabAnimationCreator';
import { collectResource, showAmount } from '#game/rewards/view/collectResource.prefab';
import type { BoardSurroundings } from '../../assembly/BoardSurroundings';
import { MergeDecoratorTypes } from '../../boardNames';
import { boxBroke } from './boxBroke.prefab';
import { mergeEffect } from './mergeEffect.prefab';
import { PrefabAnimationBuilder } from './PrefabAnimationBuilder';
import { timerSkip } from './timerSkip.prefab';

const effect = (prefab: Prefab, animationKey: string, options: Partial<PrefabAnimationOptions> = {}) =>
  new PrefabAnimationCreator({ prefab, animationKey, ...options });

/** Whether the countdown of the item is visible. */
const countsDown = (entity: Entity): boolean =>
  viewOf(entity)?.findDecorator(MergeDecoratorTypes.Timer)?.getComponent(TimerViewComponent)?.node.active ===
  true;

/** Creates the effects that show that something has happened to an item. */
export function itemEffects({ Documents }: Pick<BoardSurroundings, 'Documents'>) {
  const broken = effect(boxBroke, 'broke');
  const collected = effect(collectResource, 'highlight', { configure: showAmount });
  const timerSkipped = effect(timerSkip, 'timer', { resolveDelay: 0.4 });
  const [mediumLevel, highLevel] = [effect(mergeEffect, 'mediumLevel'), effect(mergeEffect, 'highLevel')];
  return {
    boxBroke: new PrefabAnimationBuilder(() => broken),
    collected: new PrefabAnimationBuilder(() => collected),
    timerSkipped: new PrefabAnimationBuilder((entity) => (countsDown(entity) ? timerSkipped : null)),
    /** Higher levels have larger effects. */
    merged: new PrefabAnimationBuilder(({ type }) => {
      const level = Documents.entities[type]?.level ?? 0;
      return level >= 8 ? highLevel : level >= 5 ? mediumLevel : null;
    }),
  };
}
