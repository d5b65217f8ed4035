// `npm run assets` writes this file. Without it, the compiler does not know the names of pictures.
import type { BuiltPicture } from '#content/build/paths';

declare module '#engine/assets/PicturePaths' {
  interface PicturePaths {
    built: BuiltPicture;
    // Pictures that are named in documents.
    boxWebs: `merge/images/board/box-web-${number}`;
    boardItems: `merge/images/entities/${string}`;
    userItems: `resources/user-items/${string}`;
    work: `house/tasks/${string}`;
    tiles: `maps/tiles/${string}`;
  }
}
