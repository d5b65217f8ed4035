import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, forever, seq } from '#engine/runs/steps';
import { has, type Part, picture } from '#engine/scenes/tree';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { ignoresLateTaps } from '#game/kit/buttons/ignoresLateTaps';
import { tag } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import { pressable } from '#game/kit/pieces/pressable';
import type { AdventureTask } from '../tasks/AdventureTask';
import { priceSign } from '../windows/taskListLayout';
import { USUAL_RATIO } from '../world/mapZoom';

/** The space that picture and price take on the map at its usual zoom. */
export const MARK_ROOM = { width: 108 / USUAL_RATIO, height: 113 / USUAL_RATIO };

/** The picture for the kind of work, on a card that is turned by 45 degrees. */
export function taskCard(
  { icon: work = 'build' }: Pick<AdventureTask, 'icon'>,
  isReady = false,
  ...parts: readonly Part[]
): Node {
  const sign = icon(`house/tasks/${work}`, 72, { y: 96 });
  const place = has(TargetComponent, { key: 'taskCursor', target: sign });
  return picture(`house/mark${isReady ? '-ready' : ''}`, { anchorY: 0 }, sign, place, ...parts);
}

/** The picture for the kind of work, and the price. The mark hops if the player can pay. */
export function markLook(
  task: Pick<AdventureTask, 'icon' | 'price'>,
  isReady: boolean,
  click: () => void,
): Node {
  const mark = taskCard(
    task,
    isReady,
    pressable(click),
    // The cross of a window may be above it.
    ignoresLateTaps,
    has(EventComponent, { sender: EventScreenActions.Task }),
    ...task.price.map((entry, i) =>
      tag(String(entry.amount), {
        sign: priceSign(entry),
        size: 25,
        isReady,
        width: 108,
        height: 42,
        y: 42 - 44 * i,
      }),
    ),
  );
  if (isReady)
    mark.run(forever(seq(by(0.6, { y: 12 }, easings.sineInOut), by(0.6, { y: -12 }, easings.sineInOut))));
  return mark;
}
