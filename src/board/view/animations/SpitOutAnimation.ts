import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { type Ease, easings } from '#engine/runs/easings';
import type { Step } from '#engine/runs/Step';
import { call, jumpTo, par, seq, set, to } from '#engine/runs/steps';
import { TweenAnimation } from './NodeAnimation';

const { quadOut } = easings;

/** A change of the scale after the landing. Without `scale`, the item gets the scale that it had at the start. */
export interface EndScale {
  duration: number;
  scale?: number;
  easing?: Ease;
}

export interface SpitOutOptions {
  /** Whether short flights are higher and long ones faster. */
  adaptive?: boolean;
  duration?: number;
  /** The longest distance at which the item still flies in the highest arc. */
  maxArcDistance?: number;
  /** The distance from the landing to the goal. The item slides there. */
  shift?: number;
  maxShiftDistance?: number;
  minArc?: number;
  maxArc?: number;
  maxScaleFactor?: number;
  minScaleFactor?: number;
  /** The factor by which the longest flights are faster. */
  maxSpeed?: number;
  /** The longest distance at which the item still flies at normal speed. */
  maxDistance?: number;
  zIndexFactor?: number;
  endScaleSequence?: readonly EndScale[];
  /** The height of a flight that is not adaptive. */
  arc?: number;
  startScale?: number;
  endScale?: number;
  opacity?: number;
}

type Optional = 'arc' | 'startScale' | 'endScale';
type Throw = Required<Omit<SpitOutOptions, Optional>> & Pick<SpitOutOptions, Optional>;

const defaultOptions: Throw = {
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

/**
 * Lets an item jump out of a generator into its cell. The animation ends when the item lands, although it still slides.
 */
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
  const given: Throw = { ...defaultOptions, ...options };
  const own = given.adaptive ? adapt(given, distance) : given;
  const { zIndex, scale } = node;
  const { duration, startScale = scale, endScale = scale, arc = Math.max(own.minArc, distance / 4) } = own;
  // If the item lands where it started, there is no direction in which it could slide.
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
