/** Maps linear progress to that of a motion. 0 gives 0 and 1 gives 1; values between may exceed that range. */
export type Ease = (progress: number) => number;

/** Turns an "out" easing into the "in" easing of the same form. */
const backwards =
  (out: Ease): Ease =>
  (t) =>
    1 - out(1 - t);

const both =
  (out: Ease): Ease =>
  (t) =>
    t < 0.5 ? (1 - out(1 - 2 * t)) / 2 : (1 + out(2 * t - 1)) / 2;

const powerOut =
  (rate: number): Ease =>
  (t) =>
    1 - (1 - t) ** rate;

/** Overshoots the end and swings around it with the given period. */
export const elasticOut =
  (period = 0.3): Ease =>
  (t) =>
    t <= 0 ? 0 : t >= 1 ? 1 : 2 ** (-10 * t) * Math.sin(((t - period / 4) * 2 * Math.PI) / period) + 1;
export const elasticInOut = (period?: number): Ease => both(elasticOut(period));

const sineOut: Ease = (t) => Math.sin((t * Math.PI) / 2);
const expoOut: Ease = (t) => (t >= 1 ? 1 : 1 - 2 ** (-10 * t));
const circOut: Ease = (t) => Math.sqrt(Math.max(0, 1 - (1 - t) ** 2));

const OVERSHOOT = 1.70158;
const backOut: Ease = (t) => 1 + (OVERSHOOT + 1) * (t - 1) ** 3 + OVERSHOOT * (t - 1) ** 2;

/** One fall and three bounces, each of them a parabola. */
const bounceOut: Ease = (t) => {
  const parabola = (middle: number, height: number) => 7.5625 * (t - middle / 2.75) ** 2 + height;
  if (t < 1 / 2.75) return parabola(0, 0);
  if (t < 2 / 2.75) return parabola(1.5, 0.75);
  if (t < 2.5 / 2.75) return parabola(2.25, 0.9375);
  return parabola(2.625, 0.984375);
};

const curves = <N extends string>(name: N, out: Ease) =>
  ({ [`${name}In`]: backwards(out), [`${name}Out`]: out, [`${name}InOut`]: both(out) }) as Record<
    `${N}${'In' | 'Out' | 'InOut'}`,
    Ease
  >;

/** All easings by name. */
export const easings = {
  linear: (t: number) => t,
  ...curves('quad', powerOut(2)),
  ...curves('cubic', powerOut(3)),
  ...curves('quart', powerOut(4)),
  ...curves('quint', powerOut(5)),
  ...curves('sine', sineOut),
  ...curves('expo', expoOut),
  ...curves('circ', circOut),
  ...curves('elastic', elasticOut()),
  ...curves('back', backOut),
  ...curves('bounce', bounceOut),
};

export type EaseName = keyof typeof easings;
