/** The paths of all pictures. The game adds its own, which the asset build lists. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- The game fills it.
export interface PicturePaths {}

/** The path of a picture that exists. Its first segment is the bundle: "merge/images/board/web". */
export type PicturePath = PicturePaths[keyof PicturePaths];

/** The names of the pictures below a folder. */
export type PictureIn<Folder extends string, Path = PicturePath> = Path extends `${Folder}/${infer Name}`
  ? Name
  : never;
