import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { has, picture } from '#engine/scenes/tree';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { EventScreenActions } from '#game/kit/buttons/EventScreenActions';
import { card } from '#game/kit/pieces/cards';
import { tag } from '#game/kit/pieces/marks';
import { icon } from '#game/kit/pieces/pictures';
import type { Click } from '#game/kit/pieces/pressable';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import type { AdventureTask, PriceEntry } from '../tasks/AdventureTask';

export interface TaskChoice {
  readonly task: AdventureTask;
  /** Whether the player can pay for the task now. */
  readonly isReady: boolean;
  readonly select: Click;
}

export interface TaskListContent {
  readonly choices: readonly TaskChoice[];
}

/** The picture for the kind of a task. */
export const workSign = (
  { icon: work = 'build' }: Pick<AdventureTask, 'icon'>,
  size: number,
  fields: Partial<Node> = {},
): Node =>
  picture(
    'windows/hollow',
    { width: size, height: size, ...fields },
    icon(`house/tasks/${work}`, 0.77 * size),
  );

/** The picture of the item that pays for a task. */
export const priceSign = ({ type, name }: PriceEntry): PicturePath => `resources/user-items/${type}/${name}`;

const taskCard = ({ task, isReady, select }: TaskChoice): Node =>
  card(
    'cream',
    { width: CONTENT_WIDTH, height: 156, click: select },
    has(EventComponent, { sender: EventScreenActions.Task }),
    workSign(task, 120, { x: -210, y: 3 }),
    text({ key: task.name }, { size: 29, x: -134, y: 4, anchorX: 0, width: 250, height: 112, align: 'left' }),
    ...task.price.map((entry, i) =>
      tag(String(entry.amount), {
        sign: priceSign(entry),
        size: 32,
        isReady,
        x: 200,
        y: 4 - 62 * i,
        width: 130,
        height: 56,
      }),
    ),
  );

/** The list of open tasks. */
export const taskListLayout = drawnLayout<TaskListContent>('windows/layouts/tasks', ({ choices }) =>
  choices.length > 0 ? choices.map(taskCard) : [text({ key: 'noTasks' }, { width: CONTENT_WIDTH - 40 })],
);
