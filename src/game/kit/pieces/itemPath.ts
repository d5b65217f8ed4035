import type { PicturePath } from '#engine/assets/PicturePaths';

/** Returns the file of a board item in the folder of its line: "coin/coin-3" for "coin-3". */
export const itemFile = (name: string): string => `${name.replace(/(.)-\d+$/, '$1')}/${name}`;

/** Returns the path of the picture for a board item, such as "coin-3". */
export const itemPath = (name: string): PicturePath => `merge/images/entities/${itemFile(name)}`;
