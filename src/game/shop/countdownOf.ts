import type { Timer } from '#core/time/Timer';
import type { Node } from '#engine/nodes/Node';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { countdown } from '#game/kit/pieces/marks';
import { TimerViewComponent } from '#game/kit/TimerViewComponent';

/** A countdown that shows the time of a timer. */
export function countdownOf(timer: Pick<Timer, 'getTime'> | null, fields: Partial<Node> = {}): Node {
  const left = countdown({ key: '' }, fields);
  left.addComponent(TimerViewComponent, { i18nLabel: left.findComponent(I18NLabel) }).setTimer(timer);
  return left;
}
