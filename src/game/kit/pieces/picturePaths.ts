// `npm run assets` writes this file: without it, the compiler knows no picture.
import type { BuiltPicture } from '#content/build/paths';

declare module '#engine/assets/PicturePaths' {
  interface PicturePaths {
    built: BuiltPicture;
    // Documents name these.
    boxWebs: `merge/images/board/box-web-${number}`;
    boardItems: `merge/images/entities/${string}`;
    userItems: `resources/user-items/${string}`;
    work: `house/tasks/${string}`;
    tiles: `maps/tiles/${string}`;
  }
}
