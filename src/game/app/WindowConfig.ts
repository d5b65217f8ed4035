import type { WindowsOf } from '#framework/ui/windows/Windows';
import { coinEventWindows } from '#game/events/coin/coinEventWindows';
import { tournamentWindows } from '#game/events/tournament/tournamentWindows';
import { taskWindows } from '#game/house/windows/taskWindows';
import { noticeWindows } from '#game/kit/notices/noticeWindows';
import { templates } from '#game/kit/windows/templates';
import { boardWindows } from '#game/merge/windows/boardWindows';
import { giftWindows } from '#game/rewards/daily/giftWindows';
import { valueUpWindows } from '#game/rewards/levels/valueUpWindows';
import { settingsWindows } from '#game/settings/settingsWindows';
import { shopWindows } from '#game/shop/window/shopWindows';

/** Every window of the game by its name, from one table for each subject. */
export const WindowConfig = {
  ...templates,
  ...noticeWindows,
  ...settingsWindows,
  ...boardWindows,
  ...coinEventWindows,
  ...tournamentWindows,
  ...giftWindows,
  ...valueUpWindows,
  ...taskWindows,
  ...shopWindows,
};

declare module '#framework/ui/windows/Windows' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Windows extends WindowsOf<typeof WindowConfig> {}
}
