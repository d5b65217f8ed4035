/** A drawing of `width` by `height` design units; `slice` keeps that much of each edge when it is stretched. */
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

/** What a `pictures.ts` exports: one atlas with the pictures of its folder, by path. A list is a film, frame by frame. */
export type Pictures = Record<string, Picture | Picture[]>;

/** Pixels for each design unit, where a folder needs another number than the usual. */
export type Resolution = number;
