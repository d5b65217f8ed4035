import type { PicturePath } from '#engine/assets/PicturePaths';

/** Board items lie in the folders of their lines: "coin-3" is "coin/coin-3". */
export const itemFile = (name: string): string => `${name.replace(/(?<=.)-\d+$/, '')}/${name}`;

/** The path of a board item: "coin-3". */
export const itemPath = (name: string): PicturePath => `merge/images/entities/${itemFile(name)}`;
