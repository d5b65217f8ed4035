import type { Vec2 } from '#engine/geometry';
import type { ComponentClass } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { EffectName } from '../effects/PrefabAnimationViewComponent';
import type { ObjectStateComponent, Timing } from '../motions/ObjectStateComponent';
import { PrefabAnimationStateComponent } from '../motions/PrefabAnimationStateComponent';
import { CompositeStateComponent } from './CompositeStateComponent';
import { SplitStateComponent } from './SplitStateComponent';
import type { StateComponent } from './StateComponent';
import type { StatefulPart } from './StateHandler';

/** Adds the component for one state to a node. */
export type StateCreator = (node: Node, part: StatefulPart) => StateComponent;

/** Creates a movement of the object itself. */
export const motion =
  <Options extends Timing>(
    type: ComponentClass<ObjectStateComponent<Options>>,
    options: Options = {} as Options,
  ): StateCreator =>
  (node) => {
    const component = node.addComponent(type);
    component.configure(options);
    return component;
  };

interface EffectOptions {
  readonly duration: number;
  readonly delay?: number;
  /** The place of the effect on the object, as shares of its size. */
  readonly nodeOffset?: Vec2;
  readonly siblingMode?: boolean;
  readonly resolveFactor?: number;
}

/** Creates an effect of "meta/animations" over the object. */
export const effect =
  (name: EffectName, { nodeOffset, ...options }: EffectOptions): StateCreator =>
  (node, { width = 0, height = 0, properties: { index = 0, flipX = false } = {} }) => {
    const offset = nodeOffset && { x: node.width * nodeOffset.x, y: node.height * nodeOffset.y };
    const objectSize = nodeOffset ? { width: node.width, height: node.height } : { width, height };
    return node.addComponent(PrefabAnimationStateComponent, {
      prefab: `meta/animations/${name}`,
      objectSize,
      index,
      flipX,
      ...(offset && { offset }),
      ...options,
    });
  };

export const together =
  (creators: readonly StateCreator[], delayRange = { from: 0, to: 0 }): StateCreator =>
  (node, part) =>
    node.addComponent(CompositeStateComponent, {
      delayRange,
      states: creators.map((create) => create(node, part)),
    });

export const inTurn =
  (...creators: readonly StateCreator[]): StateCreator =>
  (node, part) =>
    node.addComponent(CompositeStateComponent, {
      chainMode: true,
      states: creators.map((create) => create(node, part)),
    });

export const split =
  ({ enter, exit }: { enter?: StateCreator | undefined; exit?: StateCreator | undefined }) =>
  (node: Node, part: StatefulPart): SplitStateComponent =>
    node.addComponent(SplitStateComponent, {
      createEnter: enter ? () => enter(node, part) : null,
      createExit: exit ? () => exit(node, part) : null,
    });
