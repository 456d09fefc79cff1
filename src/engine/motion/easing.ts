/** From the share of the time that has passed to the share of the way, both 0 to 1. */
export type Easing = (t: number) => number;

/** The curves by their stored numbers. */
export enum EasingType {
  linear,
  quadIn,
  quadOut,
  quadInOut,
  cubicIn,
  cubicOut,
  cubicInOut,
  quartIn,
  quartOut,
  quartInOut,
  quintIn,
  quintOut,
  quintInOut,
  sineIn,
  sineOut,
  sineInOut,
  expoIn,
  expoOut,
  expoInOut,
  circIn,
  circOut,
  circInOut,
  elasticIn,
  elasticOut,
  elasticInOut,
  backIn,
  backOut,
  backInOut,
  bounceIn,
  bounceOut,
  bounceInOut,
  smooth,
  fade,
  quadOutIn,
  cubicOutIn,
  quartOutIn,
  quintOutIn,
  sineOutIn,
  expoOutIn,
  circOutIn,
  elasticOutIn,
  backOutIn,
  bounceOutIn,
}
export type EasingName = keyof typeof EasingType;

const OVERSHOOT = 1.70158;
const PERIOD = 0.4;

const power = (n: number) => (t: number) => t ** n;
const back = (s: number) => (t: number) => t * t * ((s + 1) * t - s);
const bounceOut: Easing = (t) => {
  const k = 7.5625;
  if (t < 1 / 2.75) return k * t * t;
  if (t < 2 / 2.75) return k * (t - 1.5 / 2.75) ** 2 + 0.75;
  if (t < 2.5 / 2.75) return k * (t - 2.25 / 2.75) ** 2 + 0.9375;
  return k * (t - 2.625 / 2.75) ** 2 + 0.984375;
};

const out =
  (ease: Easing): Easing =>
  (t) =>
    1 - ease(1 - t);
const inOut =
  (ease: Easing): Easing =>
  (t) =>
    t < 0.5 ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;
const outIn =
  (ease: Easing): Easing =>
  (t) =>
    t < 0.5 ? out(ease)(2 * t) / 2 : ease(2 * t - 1) / 2 + 0.5;

const quad = power(2);
const cubic = power(3);
const quart = power(4);
const quint = power(5);
const sine: Easing = (t) => (t === 1 ? 1 : 1 - Math.cos((t * Math.PI) / 2));
const expo: Easing = (t) => (t === 0 ? 0 : 2 ** (10 * (t - 1)));
const circ: Easing = (t) => 1 - Math.sqrt(1 - t * t);
const elastic: Easing = (t) =>
  t === 0 || t === 1 ? t : -(2 ** (10 * (t - 1))) * Math.sin(((t - 1 - PERIOD / 4) * 2 * Math.PI) / PERIOD);
const bounce = out(bounceOut);

const within = (t: number) => Math.min(1, Math.max(0, t));
export const smooth: Easing = (t) => within(t) ** 2 * (3 - 2 * within(t));
const fade: Easing = (t) => within(t) ** 3 * (within(t) * (6 * within(t) - 15) + 10);

/** The curves in the order of their numbers. */
export const EasingMapping: readonly Easing[] = [
  (t) => t,
  ...[quad, cubic, quart, quint, sine, expo, circ, elastic].flatMap((ease) => [ease, out(ease), inOut(ease)]),
  // overshooting on both sides takes a stronger curve, or each half would hardly show it
  back(OVERSHOOT),
  out(back(OVERSHOOT)),
  inOut(back(OVERSHOOT * 1.525)),
  bounce,
  bounceOut,
  inOut(bounce),
  smooth,
  fade,
  ...[quad, cubic, quart, quint, sine, expo, circ, elastic, back(OVERSHOOT), bounce].map(outIn),
];

export const easingOf = (easing: Easing | EasingName = 'linear'): Easing =>
  typeof easing === 'function' ? easing : EasingMapping[EasingType[easing]]!;

/** A point of a drawn curve; the slope is 0 if not given. */
type CurveKey = readonly [at: number, value: number, slope?: number];

/** A cubic curve through points, in order of their times. */
function keyedCurve(...keys: readonly CurveKey[]): Easing {
  return (t) => {
    const next = keys.findIndex(([at]) => at > t);
    if (next <= 0) return keys.at(next)![1];
    const [at0, value0, slope0 = 0] = keys[next - 1]!;
    const [at1, value1, slope1 = 0] = keys[next]!;
    const length = at1 - at0;
    const u = (t - at0) / length;
    const v = 1 - u;
    return value0 * v * v * (1 + 2 * u) + value1 * u * u * (3 - 2 * u) + length * u * v * (slope0 * v - slope1 * u);
  };
}

/** The drawn curves by name. */
export const curves = {
  /** rewards that fly to where they are collected: a short hover, then quick */
  box_reward: keyedCurve([0, 0], [1, 1, 1.6]),
  /** things thrown onto the board: off at once, landing softly */
  move: keyedCurve([0, 0, 2], [1, 1]),
  /** a thing that leans towards its partner, in shares of 300 units: twice, then a rest */
  lean: keyedCurve([0, 0], [0.2, 0.1], [0.4, 0], [0.6, 0.1], [0.8, 0], [1, 0]),
  /** how high a crystal is thrown: its flight turns at 0.4 and ends where the curve is 0 */
  crystal: keyedCurve([0, 0, 4], [0.4, 1], [1, 0]),
} as const satisfies Record<string, Easing>;
