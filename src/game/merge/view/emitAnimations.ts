import { GroupAnimation } from '#board/animations/CompositeAnimation';
import { FunctionAnimation } from '#board/animations/FunctionAnimation';
import type { Cell } from '#board/entities/Cell';
import type { Entity } from '#board/entities/Entity';
import type { ChangeEntityRecord } from '#board/systems/change-entity-system/ChangeEntitySystem';
import type { GameActionBuilder } from '#board/systems/game-action/GameActionBuilder';
import { unawaited } from '#board/view/animations/motion';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import type { SpitOutOptions } from '#board/view/animations/SpitOutAnimation';
import { EmitAnimationBuilder, type EmitAnimationCreator } from '#board/view/builders/EmitAnimationBuilder';
import { hideIn, spitOut, SpitOutEntityAnimationFactory, swapInPlace } from '#board/view/creators/emits';
import { nodeOf } from '#board/view/nodeOf';
import { viewOf } from '#board/view/viewOf';
import { WebViewComponent } from '#board/view/WebViewComponent';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { call, par, seq, to, wait } from '#engine/runs/steps';
import { MergeLockTypes } from '../boardNames';

const flights = new SpitOutEntityAnimationFactory({
  animationDecorator: 'glow',
  animationKey: 'glow',
  animationOptions: {
    startScale: 0.7,
    minScaleFactor: 1,
    maxScaleFactor: 1.65,
    endScaleSequence: [
      { duration: 0.15, scale: 1.2, easing: easings.sineOut },
      { duration: 0.15, scale: 1 },
    ],
  },
});

const fly = spitOut(flights);

/** Shows the contents of a box after the box has burst. */
const leaveBox: EmitAnimationCreator = ({ newEntity, emitterEntity, targetCell }) => {
  const [node, box] = [hideIn(targetCell, newEntity), nodeOf(emitterEntity)];
  if (!node) return [];
  const squash = (scaleX: number, scaleY: number) => to(0.04, { scaleX, scaleY });
  const appear = par(to(0.04, { opacity: 255 }), seq(squash(1.07, 0.93), squash(0.93, 1.07), squash(1, 1)));
  const spinWeb = () => {
    if (newEntity.getEnabledComponent('lock')?.type !== MergeLockTypes.Web) return;
    viewOf(newEntity)?.getDecorator('web')?.getComponent(WebViewComponent)?.show(true);
  };
  const animation = new GroupAnimation([
    new FunctionAnimation(() => box && (box.opacity = 0)),
    new ActionAnimation(node, seq(wait(0.55), call(spinWeb), appear)),
  ]);
  return [{ target: emitterEntity, animation: unawaited(animation) }];
};

const swap = swapInPlace({ duration: 0.25 });

export const emitAnimations = () =>
  new EmitAnimationBuilder({
    creators: {
      emitOnTap: fly,
      emitAuto: fly,
      emitOnMerge: fly,
      emitWithProbabilityOnMerge: fly,
      emitOnRemove: (record) =>
        record.emitterEntity.hasEnabledComponent('removeOnMergeNeighbor') ? leaveBox(record) : swap(record),
    },
  });

/** Animates an item that replaces another one in its cell. */
export const changeAnimations = (): GameActionBuilder<ChangeEntityRecord> => ({
  build: (changes) =>
    changes.map(({ entity, cell }) => {
      const place = nodeOf(cell)?.position;
      return place ? flights.create({ entity, from: place, to: place }) : [];
    }),
});

/** Animates an item that flies onto the board from a button beside it, such as the inventory. */
export class SpitOutEntityAnimationBuilder implements GameActionBuilder<{ cell?: Cell; entity?: Entity }> {
  constructor(
    private readonly source: Node,
    private readonly options: SpitOutOptions = {},
  ) {}

  build = (records: readonly { cell?: Cell; entity?: Entity }[]) =>
    records.flatMap(({ cell, entity }) => {
      const [node, goal] = [entity && nodeOf(entity), cell && nodeOf(cell)];
      if (!entity || !node?.parent || !goal) return [];
      const from = this.source.placeIn(node.parent);
      const options = { duration: 0.6, minArc: 100, maxScaleFactor: 0.85, adaptive: false, ...this.options };
      return [flights.create({ entity, from, to: goal.position, options })];
    });
}
