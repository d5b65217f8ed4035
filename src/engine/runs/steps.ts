import { attempt } from '../errors';
import { HAIR } from '../frames';
import type { Vec2 } from '../geometry';
import type { Ease } from './easings';
import type { Play, Step } from './Step';
import { mixOf, plus, read, split, type Value, type Values, write } from './values';

const linear: Ease = (progress) => progress;

const isAt = (time: number, moment: number) => Math.abs(time - moment) < HAIR;

/** Seconds that are not a number, as a way of no length at no speed takes, are none. */
const lasting = (seconds: number) => (seconds > 0 ? seconds : 0);

/** A step that shows a progress from 0 to exactly 1; `begin` runs when its time has come. */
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

/** A step that takes no time. */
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

/** Moves properties to values, from wherever they are when the step begins; setters hear of that place too. */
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

/** Adds each frame's share of a difference to whatever the value is then. */
function drift(target: object, differences: [string, Value][]): (progress: number) => void {
  let shown = 0;
  return (progress) => {
    for (const [key, difference] of differences)
      write(target, key, plus(read(target, key), difference, progress - shown));
    shown = progress;
  };
}

/** Moves properties by differences; two such moves at once add up. */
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

/** Follows a curve that begins where the target is, by adding the differences along it. */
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

/** A parabola that rises `height` above the straight way at its middle. */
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

/** Calls a function; what it returns is not waited for. */
export const call = (fn: () => unknown): Step => instant(() => attempt(fn, undefined));

/** Takes the node out of its parent. */
export const remove = (): Step => instant((target) => (target as { detach?(): void }).detach?.());

export const destroySelf = (): Step => instant((target) => (target as { destroy?(): void }).destroy?.());

/** One after the other. */
export function seq(...steps: readonly Step[]): Step {
  return {
    duration: steps.reduce((sum, step) => sum + step.duration, 0),
    play(target, playback) {
      const plays: Play[] = [];
      const starts = [0];
      let index = 0;
      return (time) => {
        // An easing over the whole sequence may turn back.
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

/** All at once, for as long as the longest takes. */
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
          // One that has ended no longer writes.
          if (own === member.shown) continue;
          member.shown = own;
          member.play(own);
        }
      };
    },
  };
}

export const repeat = (times: number, step: Step): Step => seq(...Array<Step>(times).fill(step));

/** Again and again; without a length, once a frame. */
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

/** Bends the time of a whole step, a sequence included. */
export const eased = (ease: Ease, step: Step): Step => ({
  duration: step.duration,
  play(target, playback) {
    const play = step.play(target, playback);
    const { duration } = step;
    return (time) => play(isAt(time, duration) ? duration : ease(time / duration) * duration);
  },
});
