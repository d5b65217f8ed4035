import type { Node } from '#engine/nodes/Node';
import { instantiate } from '#engine/scenes/prefabs';
import { LayerMaterialStateHandler, type WaveOrigin } from '../motions/LayerMaterialStateHandler';
import { VisibilityObjectStateComponent } from '../motions/VisibilityObjectStateComponent';
import { objectAnimations, workAnimations } from './objectAnimations';
import { ObjectStateHandler } from './ObjectStateHandler';
import { readyMadeOf } from './readyMadeOf';
import type { SplitStateComponent } from './SplitStateComponent';
import { motion, split } from './stateCreators';
import type { StateBuilder, StatefulPart } from './StateHandler';

/** Documents can contain unknown names. */
const named = <T>(table: Readonly<Record<string, T>>, name = ''): T | undefined =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/** The state that a part belongs to, and the priority of its change. */
const numbersOf = ({ properties: { state = 1, priority = 0 } = {} }: StatefulPart) => ({
  state: Number(state),
  priority: Number(priority),
});

const appearAtOnce = motion(VisibilityObjectStateComponent, { duration: 0 });

/**
 * Adds the motions that the document names for an object that appears and disappears. Without a motion for its way in, it
 * appears at once. Without one for its way out, it stays.
 */
export function lookOf(node: Node, part: StatefulPart): SplitStateComponent {
  const { onStateEnter, onStateExit } = part.properties ?? {};
  const enter = named(objectAnimations, onStateEnter) ?? appearAtOnce;
  const exit = named(objectAnimations, onStateExit) ?? undefined;
  return split({ enter, exit })(node, part);
}

/** Zones and layers fade. One that is visible from the beginning does not have to appear. */
const group: StateBuilder = (node, part) => {
  const handler = node.addComponent(ObjectStateHandler);
  const fading = node.addComponent(VisibilityObjectStateComponent, { hasEnter: !part.visible });
  handler.setHandleState(fading, numbersOf(part).state);
  return handler;
};

const object: StateBuilder = (node, part) => {
  const { state, priority } = numbersOf(part);
  const handler = node.addComponent(ObjectStateHandler, { priority });
  handler.setHandleState(lookOf(node, part), state);
  return handler;
};

const animation: StateBuilder = (node, part) => {
  const { state, priority } = numbersOf(part);
  const handler = node.addComponent(ObjectStateHandler);
  const create = named(workAnimations, part.properties?.type);
  if (!create) return handler;
  handler.setHandleState(create(node, part), state);
  handler.priority = priority;
  return handler;
};

const prefab: StateBuilder = (node, part) => {
  const name = readyMadeOf(part);
  if (!name) {
    console.warn(`Not found prefab for entity: ${JSON.stringify(part)}`);
    return null;
  }
  const thing = instantiate(`meta/objects/${name}`);
  node.addChild(thing);
  return thing.getComponent(ObjectStateHandler);
};

/** The builders for parts of the map, by class. Changes of the ground spread from the heroine. */
export const stateBuilders = (getOrigin: () => WaveOrigin) =>
  ({
    Map: group,
    Group: group,
    Layer: (node, part) =>
      node.addComponent(LayerMaterialStateHandler, { state: numbersOf(part).state, getOrigin }),
    Object: object,
    Prefab: prefab,
    Animation: animation,
  }) satisfies Record<string, StateBuilder>;
