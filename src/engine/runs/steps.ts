import { attempt } from '../errors';
import { HAIR } from '../frames';
import type { Vec2 } from '../geometry';
import type { Ease } from './easings';
import type { Play, Step } from './Step';
import { mixOf, plus, read, split, type Value, type Values, write } from './values';

const linear: Ease = (progress) => progress;

const isAt = (time: number, moment: number) => Math.abs(time - moment) < HAIR;

/** Durations may be NaN, as 0 / 0 for a distance of 0 at speed 0. They count as 0, like negative ones. */
const lasting = (seconds: number) => (seconds > 0 ? seconds : 0);

/** A step of a given duration. `begin` runs at its start and returns a function that shows a progress from 0 to 1. */
function timed(seconds: number, ease: Ease, begin: (target: object) => (progress: number) => void): Step {
  const duration = lasting(seconds);
  return {
    duration,
    play(target) {
      let show: ((progress: number) => void) | null = null;
      return (time) => {
        show ??= begin(target);
        show(duration === 0 || isAt(time, duration) ? 1 : ease(time / duration));
      };
    },
  };
}

/** A step that takes no time and is done once. */
function instant(act: (target: object) => void): Step {
  return {
    duration: 0,
    play(target) {
      let isDone = false;
      return () => {
        if (isDone) return;
        isDone = true;
        act(target);
      };
    },
  };
}

/** Changes properties to the given values. The start values are read when the step begins, and written once too. */
export const to = (seconds: number, values: Values, ease = linear): Step =>
  timed(seconds, ease, (target) => {
    const ways = split(target, values).map(([key, end]) => {
      return { key, start: read(target, key), end, mix: mixOf(key) };
    });
    for (const { key, start } of ways) write(target, key, start);
    return (progress) => {
      for (const { key, start, end, mix } of ways)
        write(target, key, progress === 1 ? end : mix(start, end, progress));
    };
  });

/** Adds to the current values in each frame, so that several such steps can change the same property at once. */
function drift(target: object, differences: [string, Value][]): (progress: number) => void {
  let shown = 0;
  return (progress) => {
    for (const [key, difference] of differences)
      write(target, key, plus(read(target, key), difference, progress - shown));
    shown = progress;
  };
}

/** Changes properties by the given differences. Two such steps at the same time add up. */
export const by = (seconds: number, differences: Values, ease = linear): Step =>
  timed(seconds, ease, (target) => drift(target, split(target, differences)));

/** Multiplies the scale of both axes. */
export const scaleBy = (seconds: number, factor: number, ease = linear): Step =>
  timed(seconds, ease, (target) =>
    drift(
      target,
      ['scaleX', 'scaleY'].map((key) => [key, (read(target, key) as number) * (factor - 1)]),
    ),
  );

/** Moves the target along a curve from its current position. Like `by`, it can be combined with other moves. */
const follow = (seconds: number, ease: Ease, curve: (start: Vec2, progress: number) => Vec2): Step =>
  timed(seconds, ease, (target) => {
    const point = target as Vec2;
    const start = { x: point.x, y: point.y };
    let shown = start;
    return (progress) => {
      const next = curve(start, progress);
      point.x += next.x - shown.x;
      point.y += next.y - shown.y;
      shown = next;
    };
  });

export const bezierTo = (seconds: number, c1: Vec2, c2: Vec2, end: Vec2, ease = linear): Step =>
  follow(seconds, ease, (start, t) => {
    const along = (a: number, b: number, c: number, d: number) =>
      (1 - t) ** 3 * a + 3 * (1 - t) ** 2 * t * b + 3 * (1 - t) * t ** 2 * c + t ** 3 * d;
    return { x: along(start.x, c1.x, c2.x, end.x), y: along(start.y, c1.y, c2.y, end.y) };
  });

/** Moves along a parabola whose middle is `height` above the straight line. */
export const jumpTo = (seconds: number, end: Vec2, height: number): Step =>
  follow(seconds, linear, (start, t) => ({
    x: start.x + (end.x - start.x) * t,
    y: start.y + (end.y - start.y) * t + height * 4 * t * (1 - t),
  }));

export const set = (values: Readonly<Record<string, unknown>>): Step =>
  instant((target) => {
    for (const [key, value] of Object.entries(values)) write(target, key, value);
  });

export const wait = (seconds: number): Step => ({ duration: lasting(seconds), play: () => () => {} });

/** Calls a function. If it returns a promise, the next step does not wait for it. */
export const call = (fn: () => unknown): Step => instant(() => attempt(fn, undefined));

/** Removes the node from its parent. */
export const remove = (): Step => instant((target) => (target as { detach?(): void }).detach?.());

export const destroySelf = (): Step => instant((target) => (target as { destroy?(): void }).destroy?.());

/** Plays steps one after the other. */
export function seq(...steps: readonly Step[]): Step {
  return {
    duration: steps.reduce((sum, step) => sum + step.duration, 0),
    play(target, playback) {
      const plays: Play[] = [];
      const starts = [0];
      let index = 0;
      return (time) => {
        // Time may run backwards, if an easing is applied to the whole sequence.
        for (; index > 0 && time < starts[index]! - HAIR; index--) plays[index]!(0);
        for (; index < steps.length && playback.running; index++) {
          const { duration } = steps[index]!;
          const start = starts[index]!;
          const play = (plays[index] ??= steps[index]!.play(target, playback));
          const end = start + duration;
          const isOver = time > end - HAIR;
          play(isOver && (index < steps.length - 1 || isAt(time, end)) ? duration : time - start);
          if (!isOver || index === steps.length - 1) return;
          starts[index + 1] = end;
        }
      };
    },
  };
}

/** Plays steps at the same time. It ends with the longest one. */
export function par(...steps: readonly Step[]): Step {
  const longest = steps.reduce((max, step) => Math.max(max, step.duration), 0);
  return {
    duration: longest,
    play(target, playback) {
      const members = steps.map((step) => ({ step, play: step.play(target, playback), shown: NaN }));
      return (time) => {
        for (const member of members) {
          if (!playback.running) return;
          const { duration } = member.step;
          const own = duration === longest ? time : Math.min(time, duration);
          // A step that has ended must not write its values again.
          if (own === member.shown) continue;
          member.shown = own;
          member.play(own);
        }
      };
    },
  };
}

export const repeat = (times: number, step: Step): Step => seq(...Array<Step>(times).fill(step));

/** Repeats a step without end. A step of duration 0 is played once a frame. */
export const forever = (step: Step): Step => ({
  duration: Infinity,
  play(target, playback) {
    let start = 0;
    let play = step.play(target, playback);
    return (time) => {
      do {
        const isOver = time > start + step.duration - HAIR;
        play(isOver ? step.duration : time - start);
        if (!isOver) return;
        start += step.duration;
        play = step.play(target, playback);
      } while (step.duration > 0 && playback.running);
    };
  },
});

/** Applies an easing to a whole step, for example to a sequence. */
export const eased = (ease: Ease, step: Step): Step => ({
  duration: step.duration,
  play(target, playback) {
    const play = step.play(target, playback);
    const { duration } = step;
    return (time) => play(isAt(time, duration) ? duration : ease(time / duration) * duration);
  },
});
