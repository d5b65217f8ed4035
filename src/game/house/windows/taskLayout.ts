import type { Texture } from 'pixi.js';
import { Sprite } from '#engine/drawing/Sprite';
import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import { column, row } from '#game/kit/pieces/layouts';
import { tag } from '#game/kit/pieces/marks';
import { fitFrame } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { rewardCard } from '#game/rewards/view/rewardCard';
import { type AdventureTask, type PriceEntry, TypeTask } from '../tasks/AdventureTask';
import { priceSign, workSign } from './taskListLayout';

export interface TaskContent {
  readonly task?: AdventureTask;
  /** The picture of the thing that the task changes or brings. */
  readonly thing?: Texture | null;
  /** Returns how much of the item the player has. */
  readonly amountOf: (price: PriceEntry) => number;
}

/** Shows the thing that the task changes, with the tool in the corner. */
function subject(task: AdventureTask, frame: Texture): Node {
  const thing = tree('thing', {}, has(Sprite));
  fitFrame(thing, frame, 216);
  return picture(
    'windows/hollow',
    { width: 300, height: 240 },
    thing,
    workSign(task, 96, { x: 138, y: -84 }),
  );
}

function priceTag(price: PriceEntry, has: number): Node {
  const isReady = has >= price.amount;
  const words = isReady ? String(price.amount) : `${has}/${price.amount}`;
  return tag(words, { sign: priceSign(price), size: 40, isReady, height: 68 });
}

/** Explains where to get what is missing. */
const orderHint = ({ type }: AdventureTask) =>
  text(
    { key: type === TypeTask.MetaEntity ? 'no_piece_play' : 'no_resources_play' },
    { size: 28, width: CONTENT_WIDTH - 40 },
  );

/** A task with its price and its rewards. */
export const taskLayout = drawnLayout<TaskContent>('windows/layouts/infoTask', ({ task, thing, amountOf }) =>
  task
    ? [
        thing ? subject(task, thing) : workSign(task, 160),
        text({ key: task.name }, { size: 36, width: CONTENT_WIDTH - 40 }),
        row({ gap: 16 }, ...task.price.map((price) => priceTag(price, amountOf(price)))),
        ...(task.price.some((price) => amountOf(price) < price.amount) ? [orderHint(task)] : []),
        column(
          { gap: 12 },
          text({ key: 'taskBrings' }, { size: 28, isQuiet: true }),
          row({ gap: 16 }, ...task.rewards.map(rewardCard)),
        ),
      ]
    : [],
);
