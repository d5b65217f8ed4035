import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import type { Step } from '#engine/runs/Step';
import { par, seq, to, wait } from '#engine/runs/steps';
import { FunctionAnimation } from '../../animations/FunctionAnimation';
import type { Entity } from '../../entities/Entity';
import type { AnimationData } from '../../systems/game-action/GameActionBuilder';
import { LEANING } from '../animations/motion';
import { nodeOf } from '../nodeOf';

const { sineIn, sineOut } = easings;

export interface PulseOptions {
  defaultScale?: number;
  maxScale?: number;
  /** Seconds in which the item grows, over all repetitions together. Shrinking takes as long. */
  duration?: number;
  iterationCount?: number;
  iterationDelay?: number;
  /** Seconds of the pause after the item has grown or shrunk. */
  peakDelay?: number;
  /** Nodes that pulse together with the item. */
  secondaryNodes?: readonly Node[];
}

const PULSE = 4345;

function pulse({
  defaultScale = 1,
  maxScale = 1.1,
  duration = 1,
  iterationCount = 3,
  iterationDelay = 0,
  peakDelay = 0.1,
}: PulseOptions): Step {
  const way = duration / iterationCount;
  const steps = Array.from({ length: iterationCount }, (_, i) => {
    const rest = i < iterationCount - 1 ? defaultScale + 0.1 : defaultScale;
    return seq(
      wait(i > 0 ? iterationDelay : 0),
      to(way, { scale: maxScale }, sineOut),
      wait(peakDelay),
      to(way, { scale: rest }, sineIn),
      wait(peakDelay),
    );
  });
  return seq(...steps);
}

/** Lets an item grow and shrink a few times, until `stop` is called. The board does not wait for it. */
export function pulseEntity(entity: Entity, options: PulseOptions = {}): readonly AnimationData[] {
  const node = nodeOf(entity);
  if (!node) return [];
  const { defaultScale = 1, secondaryNodes = [] } = options;
  const nodes = [node, ...secondaryNodes];
  const run = () => {
    for (const node of nodes) {
      node.stopRuns(PULSE);
      node.run(pulse(options), PULSE);
    }
  };
  const stop = () => {
    for (const node of nodes) {
      node.stopRuns(PULSE);
      node.scale = defaultScale;
    }
  };
  return [{ target: entity, animation: new FunctionAnimation(run, stop) }];
}

export interface AttractionOptions {
  defaultScale?: number;
  maxScale?: number;
  /** Seconds of each movement, there or back. */
  duration?: number;
  iterationDelay?: number;
  /** Seconds of the pause before the item moves back. */
  amplitudeDelay?: number;
  /** The part of the distance to the other item that the item moves. */
  amplitudeFactor?: number;
  maxAmplitude?: number;
}

/** Moves two items a little towards each other and back, twice. Locked items stay in place and only grow. */
export function attractEntities(
  entity: Entity,
  other: Entity,
  options: AttractionOptions = {},
): readonly AnimationData[] {
  const [node, otherNode] = [nodeOf(entity), nodeOf(other)];
  if (!node || !otherNode || node.countRuns() > 0 || otherNode.countRuns() > 0) return [];
  return [
    { target: entity, animation: lean(node, otherNode.position, isLocked(entity), options) },
    { target: other, animation: lean(otherNode, node.position, isLocked(other), options) },
  ];
}

const isLocked = (entity: Entity) => entity.hasEnabledComponent('lock');

function lean(
  node: Node,
  goal: Vec2,
  isLocked: boolean,
  {
    defaultScale = 1,
    maxScale = 1.1,
    duration = 0.3,
    iterationDelay = 0,
    amplitudeDelay = 0.1,
    amplitudeFactor = 0.1,
    maxAmplitude = 15,
  }: AttractionOptions,
): FunctionAnimation {
  const { position: start } = node;
  const [x, y] = [(goal.x - start.x) * amplitudeFactor, (goal.y - start.y) * amplitudeFactor];
  const share = Math.min(1, maxAmplitude / Math.max(Math.abs(x), Math.abs(y)));
  const at = (part: number) => ({ x: start.x + x * share * part, y: start.y + y * share * part });

  const step = (seconds: number, scale: number, position: Vec2) => {
    const grow = to(seconds, { scale }, sineIn);
    return isLocked ? grow : par(grow, to(seconds, { position }, sineIn));
  };
  const peak = isLocked ? maxScale + 0.1 : maxScale;
  const swing = (end: Vec2) =>
    seq(step(duration, peak, at(1)), wait(amplitudeDelay), step(duration, defaultScale, end));

  return new FunctionAnimation(
    () => void node.run(seq(swing(at(1 / 2.5)), wait(iterationDelay), swing(start)), LEANING),
    () => {
      // If the player is dragging the item by now, the hint has already ended and must not move it.
      if (node.countRuns(LEANING) === 0) return;
      node.stopRuns(LEANING);
      node.run(step(duration / 2, defaultScale, start), LEANING);
    },
  );
}
