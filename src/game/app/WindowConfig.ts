import type { WindowsOf } from '#framework/ui/windows/Windows';
import { boardWindows } from '#game/merge/windows/boardWindows';
import { coinEventWindows } from '#game/events/coin/coinEventWindows';
import { tournamentWindows } from '#game/events/tournament/tournamentWindows';
import { giftWindows } from '#game/rewards/daily/giftWindows';
import { noticeWindows } from '#game/kit/notices/noticeWindows';
import { settingsWindows } from '#game/settings/settingsWindows';
import { taskWindows } from '#game/house/windows/taskWindows';
import { shopWindows } from '#game/shop/window/shopWindows';
import { templates } from '#game/kit/windows/templates';
import { valueUpWindows } from '#game/rewards/levels/valueUpWindows';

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
