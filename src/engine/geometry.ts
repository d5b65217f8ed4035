export interface Vec2 {
  x: number;
  y: number;
}

export const ORIGIN: Readonly<Vec2> = { x: 0, y: 0 };

export interface Size {
  width: number;
  height: number;
}

/** `x` and `y` are the lower left corner. */
export interface Rect extends Vec2, Size {}
