import type { Node } from '#engine/nodes/Node';
import { type EaseName, easings } from '#engine/runs/easings';
import { seq, to, wait } from '#engine/runs/steps';
import { ChainAnimation, GroupAnimation } from '../../animations/CompositeAnimation';
import { TweenAnimation } from './NodeAnimation';

export type Axis = 'X' | 'Y';

export interface AxisScaleOptions {
  scale?: number;
  duration?: number;
  delay?: number;
  easing?: EaseName;
}

class SeparateAxisScaleAnimation extends TweenAnimation {
  constructor(
    node: Node,
    axis: Axis,
    { scale = 1, duration = 0.1, delay = 0, easing = 'linear' }: AxisScaleOptions = {},
  ) {
    super(node, seq(wait(delay), to(duration, { [`scale${axis}`]: scale }, easings[easing])));
  }
}

interface AxisConfig {
  delayAdd: number;
  bounceFactor: number;
  durationFactor: readonly [number, number];
  easing: readonly [EaseName, EaseName];
}

const usualAxes: Readonly<Record<'x' | 'y', AxisConfig>> = {
  x: { delayAdd: 0, bounceFactor: 1.2, durationFactor: [1, 6], easing: ['linear', 'backOut'] },
  y: { delayAdd: 0.15, bounceFactor: 1.25, durationFactor: [1.4, 3], easing: ['linear', 'backOut'] },
};

export interface EntityTransformOptions {
  config?: { x?: Partial<AxisConfig>; y?: Partial<AxisConfig> };
  bounceScale?: number;
  endScale?: number;
  /** The unit of time in seconds. The whole animation takes seven units. */
  duration?: number;
  delayFactor?: number;
}

/** Stretches an item in its width and then in its height, like jelly, when it appears or disappears. */
export class EntityTransformAnimation extends GroupAnimation {
  constructor(
    node: Node,
    {
      config = {},
      bounceScale = node.scale,
      endScale = 1,
      duration = 0.1,
      delayFactor = 0,
    }: EntityTransformOptions = {},
  ) {
    const isShrinking = node.scale > endScale;
    const squash = (axis: Axis, own: AxisConfig) => {
      const delay = duration * (delayFactor + own.delayAdd);
      const [first, second] = own.durationFactor;
      const [out, back] = isShrinking ? (['backInOut', 'linear'] as const) : own.easing;
      const bounce = {
        delay,
        scale: bounceScale * own.bounceFactor,
        duration: duration * first,
        easing: out,
      };
      const rest = { delay, scale: endScale, duration: duration * second, easing: back };
      return new ChainAnimation([
        new SeparateAxisScaleAnimation(node, axis, bounce),
        new SeparateAxisScaleAnimation(node, axis, rest),
      ]);
    };
    super([squash('X', { ...usualAxes.x, ...config.x }), squash('Y', { ...usualAxes.y, ...config.y })]);
  }
}
