export interface Point {
  x: number;
  y: number;
}

/** x and y are the lower left corner */
export interface Rect extends Point {
  width: number;
  height: number;
}

/** a, b, c, d, tx, ty: x' = a x + c y + tx, y' = b x + d y + ty */
export type Matrix = readonly [number, number, number, number, number, number];

export const apply = (m: Matrix, p: Point): Point => ({
  x: m[0] * p.x + m[2] * p.y + m[4],
  y: m[1] * p.x + m[3] * p.y + m[5],
});

/** first n, then m */
export function multiply(m: Matrix, n: Matrix): Matrix {
  return [
    m[0] * n[0] + m[2] * n[1],
    m[1] * n[0] + m[3] * n[1],
    m[0] * n[2] + m[2] * n[3],
    m[1] * n[2] + m[3] * n[3],
    m[0] * n[4] + m[2] * n[5] + m[4],
    m[1] * n[4] + m[3] * n[5] + m[5],
  ];
}

/** Of a matrix that squeezes everything to a line or a point, as in flights that pass through scale 0: all zeros. */
export function invert([a, b, c, d, x, y]: Matrix): Matrix {
  const det = a * d - b * c;
  if (det === 0) return [0, 0, 0, 0, 0, 0];
  return [d / det, -b / det, -c / det, a / det, (c * y - d * x) / det, (b * x - a * y) / det];
}

/** The smallest upright rectangle around a rectangle seen through a matrix. */
export function bounds(m: Matrix, { x, y, width, height }: Rect): Rect {
  const corners = [
    apply(m, { x, y }),
    apply(m, { x: x + width, y }),
    apply(m, { x, y: y + height }),
    apply(m, { x: x + width, y: y + height }),
  ];
  const xs = corners.map((p) => p.x);
  const ys = corners.map((p) => p.y);
  const left = Math.min(...xs);
  const low = Math.min(...ys);
  return { x: left, y: low, width: Math.max(...xs) - left, height: Math.max(...ys) - low };
}

/** A point of the cubic curve from a to d that b and c draw towards them. */
export function bezier(a: Point, b: Point, c: Point, d: Point, t: number): Point {
  const u = 1 - t;
  const [ka, kb, kc, kd] = [u ** 3, 3 * u * u * t, 3 * u * t * t, t ** 3];
  return { x: ka * a.x + kb * b.x + kc * c.x + kd * d.x, y: ka * a.y + kb * b.y + kc * c.y + kd * d.y };
}
export const moved = ({ x, y }: Point, byX: number, byY: number): Point => ({ x: x + byX, y: y + byY });
export const middle = ({ x, y, width, height }: Rect): Point => ({ x: x + width / 2, y: y + height / 2 });
export const randomPoint = ({ x, y, width, height }: Rect): Point => ({
  x: x + Math.random() * width,
  y: y + Math.random() * height,
});
