import type { WindowsOf } from '#framework/ui/windows/Windows';
import { boardWindows } from './board/boardWindows';
import { coinEventWindows } from './coinEvent/coinEventWindows';
import { giftWindows } from './gifts/giftWindows';
import { noticeWindows } from './notices/noticeWindows';
import { taskWindows } from './tasks/taskWindows';
import { templates } from './templates/templates';
import { valueUpWindows } from './valueUp/valueUpWindows';

/** Every window of the game by its name, from one table for each subject. */
export const WindowConfig = {
  ...templates,
  ...noticeWindows,
  ...boardWindows,
  ...coinEventWindows,
  ...giftWindows,
  ...valueUpWindows,
  ...taskWindows,
};

declare module '#framework/ui/windows/Windows' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Windows extends WindowsOf<typeof WindowConfig> {}
}
