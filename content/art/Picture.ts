/**
 * A drawing of `width` by `height` design units. `slice` is the width of the edges that keep their size when the
 * picture is stretched.
 */
export interface Picture {
  width: number;
  height: number;
  svg: string;
  slice?: number | Borders;
}

export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/**
 * The export of a `pictures.ts`. The pictures of its folder become one atlas, by path. A list contains the frames of an
 * animation.
 */
export type Pictures = Record<string, Picture | Picture[]>;

/** The number of pixels for each design unit, for a folder that needs another one than usual. */
export type Resolution = number;
