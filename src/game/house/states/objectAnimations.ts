import type { AnimationType, ObjectAnimation } from '#content/maps/MapDocuments';
import { BounceObjectStateComponent } from '../motions/BounceObjectStateComponent';
import { GarbageObjectStateComponent } from '../motions/GarbageObjectStateComponent';
import { GravityObjectStateComponent } from '../motions/GravityObjectStateComponent';
import { ScaleObjectStateComponent } from '../motions/ScaleObjectStateComponent';
import { SweepObjectStateComponent } from '../motions/SweepObjectStateComponent';
import { VisibilityObjectStateComponent } from '../motions/VisibilityObjectStateComponent';
import { effect, inTurn, motion, split, type StateCreator, together } from './stateCreators';

const middle = { x: 0.5, y: 0.5 };
const foot = { x: 0.5, y: 0 };

const shine = effect('visibility-star-shine', {
  duration: 2,
  delay: 0.7,
  nodeOffset: { x: 0, y: 0.5 },
  resolveFactor: 1,
});

const growFrom = (anchorPoint: typeof middle): StateCreator => {
  const grow = motion(ScaleObjectStateComponent, { duration: 0.5, anchorPoint });
  return split({ enter: together([grow, shine]), exit: grow });
};

/** The motions with which objects appear and disappear, by the names in the documents of the map. */
export const objectAnimations: Readonly<Record<ObjectAnimation, StateCreator | null>> = {
  Visibility: motion(VisibilityObjectStateComponent),
  // The next look appears in front meanwhile. If both faded at once, what is behind them would show through.
  FadeBehind: motion(VisibilityObjectStateComponent, { delay: 0.25 }),
  VisibilityShineStars: together([motion(VisibilityObjectStateComponent), shine]),
  Gravity: split({
    enter: together([
      motion(GravityObjectStateComponent, {
        duration: 1.25,
        delay: 0.35,
        peakYDelta: 180,
        peakAngleDelta: 20,
        randomFactor: 0.5,
      }),
      motion(VisibilityObjectStateComponent, { duration: 0.25, delay: 0.45 }),
      effect('star-shine', { duration: 2, delay: 1.5, nodeOffset: { x: 0, y: 0.5 }, resolveFactor: 1 }),
    ]),
    exit: together(
      [
        motion(GravityObjectStateComponent, { duration: 0.7, randomFactor: 0.5 }),
        motion(BounceObjectStateComponent, {
          duration: 0.55,
          delay: 0.075,
          xAxisFactor: 0.05,
          randomFactor: 0.55,
        }),
        motion(VisibilityObjectStateComponent, { duration: 0.1, delay: 0.65 }),
        effect('dust', { duration: 2, delay: 0.65, siblingMode: true, nodeOffset: { x: 0, y: 0.4 } }),
      ],
      { from: 0, to: 0.5 },
    ),
  }),
  Leaves: inTurn(
    motion(SweepObjectStateComponent, { duration: 0.37, delay: 0.525, randomFactor: 0.75 }),
    effect('leaves', {
      duration: 2,
      delay: 0,
      siblingMode: true,
      nodeOffset: { x: 0, y: 0.85 },
      resolveFactor: 1,
    }),
  ),
  LeavesHide: inTurn(
    motion(SweepObjectStateComponent, { sweepCount: 1, duration: 0.37, delay: 0.2, randomFactor: 0.75 }),
    effect('leaves', {
      duration: 2,
      delay: 0,
      siblingMode: true,
      nodeOffset: { x: 0, y: 0.85 },
      resolveFactor: 0.1,
    }),
  ),
  Garbage: inTurn(
    motion(GarbageObjectStateComponent, { sweepCount: 4, duration: 0.47, delay: 0.1, randomFactor: 0.25 }),
    effect('garbage', {
      duration: 2,
      delay: 0,
      siblingMode: true,
      nodeOffset: { x: 0, y: 0.4 },
      resolveFactor: 1,
    }),
  ),
  // It has no motion of its own.
  Sweep: null,
  StarShine: effect('star-shine', {
    duration: 2,
    delay: 0.2,
    siblingMode: true,
    nodeOffset: { x: 0, y: 0.5 },
  }),
  Scale: growFrom(middle),
  ScaleVertical: growFrom(foot),
};

/** The effects of tools that work on an object while it is restored. */
export const workAnimations: Readonly<Record<AnimationType, StateCreator>> = {
  PaintRoller: effect('paint-roller', { duration: 2.5 }),
  PaintBrush: effect('paint-brush', { duration: 2.5 }),
  Watering: effect('watering', { duration: 2.5 }),
  Hammer: effect('hammer', { duration: 2.5 }),
  HammerWall: effect('hammer_wall', { duration: 9 }),
  Dust: effect('dust', { duration: 2.5 }),
  Cleaning: effect('cleaning', { duration: 3.5, resolveFactor: 0.9 }),
  StarShine: effect('star-shine', { duration: 2.5, resolveFactor: 1 }),
};
