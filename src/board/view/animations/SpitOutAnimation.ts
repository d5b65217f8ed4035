import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { type Ease, easings } from '#engine/runs/easings';
import type { Step } from '#engine/runs/Step';
import { call, jumpTo, par, seq, set, to } from '#engine/runs/steps';
import { TweenAnimation } from './NodeAnimation';

const { quadOut } = easings;

/** One step of the size after landing; without a scale, back to that of the start. */
export interface EndScale {
  duration: number;
  scale?: number;
  easing?: Ease;
}

export interface SpitOutOptions {
  /** Near throws get the highest arc, far ones the greatest speed. */
  adaptive?: boolean;
  duration?: number;
  /** The longest throw with the highest arc. */
  maxArcDistance?: number;
  /** How short of its goal the item lands; it slides the rest. */
  shift?: number;
  maxShiftDistance?: number;
  minArc?: number;
  maxArc?: number;
  maxScaleFactor?: number;
  minScaleFactor?: number;
  /** How many times faster the farthest throws are. */
  maxSpeed?: number;
  /** The longest throw at normal speed. */
  maxDistance?: number;
  zIndexFactor?: number;
  endScaleSequence?: readonly EndScale[];
  /** Of throws that are not adaptive. */
  arc?: number;
  startScale?: number;
  endScale?: number;
  opacity?: number;
}

type Optional = 'arc' | 'startScale' | 'endScale';
type Throw = Required<Omit<SpitOutOptions, Optional>> & Pick<SpitOutOptions, Optional>;

const DefaultOptions: Throw = {
  adaptive: true,
  duration: 0.39,
  maxArcDistance: 135,
  shift: 10,
  maxShiftDistance: 400,
  minArc: 40,
  maxArc: 120,
  maxScaleFactor: 1.36,
  minScaleFactor: 0.3,
  maxSpeed: 1.3,
  maxDistance: 500,
  zIndexFactor: 2,
  endScaleSequence: [{ duration: 0.01 }],
  opacity: 0,
};

function adapt(options: Throw, distance: number): Throw {
  const { duration, shift, minArc, maxArc, maxArcDistance, maxSpeed, maxDistance } = options;
  const nearness = distance > 0 ? Math.min(1, 1 / Math.sqrt(distance / maxArcDistance)) : 1;
  const leastSwelling = (1 + options.maxScaleFactor) / 2;
  return {
    ...options,
    arc: minArc + (maxArc - minArc) * nearness,
    maxScaleFactor: leastSwelling + (options.maxScaleFactor - leastSwelling) * nearness,
    duration: duration / Math.min(maxSpeed, Math.max(1, Math.sqrt(distance / maxDistance))),
    shift: (shift * distance) / options.maxShiftDistance,
  };
}

/** An item jumps out of a generator into its cell. The animation ends when it lands; it still slides and settles. */
export class SpitOutAnimation extends TweenAnimation {
  constructor(node: Node, from: Vec2, goal: Vec2, options: SpitOutOptions = {}) {
    super(node, flight(node, { from, goal, options, land: () => this.finish() }));
  }
}

interface Flight {
  from: Vec2;
  goal: Vec2;
  options: SpitOutOptions;
  land: () => void;
}

function flight(node: Node, { from, goal, options, land }: Flight): Step {
  const way = { x: goal.x - from.x, y: goal.y - from.y };
  const distance = Math.hypot(way.x, way.y);
  const given: Throw = { ...DefaultOptions, ...options };
  const own = given.adaptive ? adapt(given, distance) : given;
  const { zIndex, scale } = node;
  const { duration, startScale = scale, endScale = scale, arc = Math.max(own.minArc, distance / 4) } = own;
  // A throw into the own cell has no direction in which it could fall short.
  const short = distance > 0 ? own.shift / distance : 0;
  const landing = { x: goal.x - way.x * short, y: goal.y - way.y * short };
  const settle = own.endScaleSequence.map((step) =>
    to(step.duration, { scale: step.scale ?? startScale }, step.easing),
  );
  return seq(
    set({
      position: from,
      scale: startScale * own.minScaleFactor,
      opacity: own.opacity,
      zIndex: zIndex * own.zIndexFactor,
    }),
    par(
      jumpTo(duration, landing, arc),
      seq(
        to(duration / 2, { scale: startScale * own.maxScaleFactor }),
        to(duration / 2, { scale: startScale * 0.94 }),
      ),
      to(0.1 * duration, { opacity: 255 }),
    ),
    call(land),
    par(seq(...settle), to(0.15, { position: goal }, quadOut)),
    set({ scale: endScale, zIndex }),
  );
}
