import type { RewardEntry, Task } from '#board/tasks/Task';
import { TaskPartViewComponent, TaskPartViewState } from '#board/view/tasks/TaskPartViewComponent';
import { TaskViewComponent } from '#board/view/tasks/TaskViewComponent';
import { type Guest, town } from '#content/people/cast';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Clip } from '#engine/clip/Clip';
import { ClipPlayer } from '#engine/clip/ClipPlayer';
import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import { has, picture, tree } from '#engine/scenes/tree';
import type { SpeakerComponent } from '#framework/ui/dialogs/SpeakerComponent';
import { SpineSpeakerComponent } from '#framework/ui/dialogs/SpineSpeakerComponent';
import { EventComponent, explains } from '#game/kit/buttons/EventComponent';
import { column, row, shrunkInto } from '#game/kit/pieces/layouts';
import { icon, item } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { guestPortrait } from '#game/people/portrait';
import { portrait } from '#game/people/speaker';
import { shownKinds } from '#game/rewards/rewardKinds';
import { offerTag } from '#game/shop/tags/offerTag';

export const CARD_HEIGHT = 184;
const NARROWEST = 168;
/** The size of a plate. If an order asks for more than two items, the plates get narrower, down to `least`. */
const PART = { width: 78, least: 56, height: 78 };
const GAP = 4;
/** The distance between the plates and the edge of the paper. */
const RIM = 7;
/** The top of the counter, on which the papers lie. */
const LEDGE = 4;

/**
 * Animations of the order's paper: it jumps when the order is complete, and turns back when it no longer is.
 */
const paperClip = (name: string, duration: number, squash: number): Clip => ({
  name,
  duration,
  tracks: [
    {
      node: 'body/order',
      prop: 'scaleY',
      keys: [
        [0, 1, 'sineOut'],
        [0.35 * duration, 1 - squash, 'sineInOut'],
        [0.7 * duration, 1 + squash / 2, 'sineInOut'],
        [duration, 1],
      ],
    },
    {
      node: 'body/order',
      prop: 'scaleX',
      keys: [
        [0, 1, 'sineOut'],
        [0.35 * duration, 1 + squash / 2, 'sineInOut'],
        [duration, 1],
      ],
    },
  ],
});
const [toggleOnClip, toggleOffClip] = [paperClip('complete', 0.35, 0.16), paperClip('incomplete', 0.2, 0.08)];

/** The card of an order, whose guest looks happy when the order is complete. */
class GuestOrderViewComponent extends TaskViewComponent {
  guest!: SpeakerComponent;
  #isGlad: boolean | null = null;

  protected override showState(task: Task): void {
    super.showState(task);
    if (this.#isGlad === task.isActive) return;
    this.#isGlad = task.isActive;
    void this.guest.setEmotion(task.isActive ? 'happy' : 'default');
  }
}

const sumOf = (text: string): number =>
  [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 0);

/** The guests of the orders, who also wait while the player is in the house. */
const waiting = new WeakMap<Task, Guest>();

/**
 * Returns the guest of an order. The next order of the type has another one. The group matters as well, because the ids
 * start again with each group. If that guest already waits for another order, the next one in the list comes, so that
 * nobody stands at the counter twice.
 */
function guestOf(task: Task, others: readonly Task[]): Guest {
  const { type, group, id } = task;
  const present = new Set(others.map((other) => waiting.get(other)));
  const place = (sumOf(`${type}${group}`) + sumOf(String(id)) * 5) % town.length;
  const line = [...town.slice(place), ...town.slice(0, place)];
  const guest = waiting.get(task) ?? line.find((guest) => !present.has(guest)) ?? line[0]!;
  waiting.set(task, guest);
  return guest;
}

/**
 * Creates a plate for one wanted item. Until the order is complete, a tap on the plate explains where the item comes
 * from.
 */
function partView(type: string, x: number, width: number): TaskPartViewComponent {
  const size = { width, height: PART.height };
  const [open, done] = (['open', 'done'] as const).map((state) => picture(`board/plate-${state}`, size));
  const check = icon('merge/images/board/check', 34, { x: width / 2 - 10, y: 12 - PART.height / 2 });
  const info = tree('info', { ...size, height: PART.height + 10 }, has(Button), explains(type));
  const sale = offerTag(type, 'OrderEntity', { y: PART.height / 2 - 8 });
  const pictures = [open!, done!, item(type, Math.min(width + 4, 70), { y: 1 }), check];
  const node = tree('part', { x, ...size }, ...pictures, ...sale, info);
  const { NoActive, PartActive, TaskActive } = TaskPartViewState;
  const part = node.addComponent(TaskPartViewComponent, {
    entityType: type,
    looks: Object.assign([], {
      [NoActive]: [open!, info],
      [PartActive]: [done!, check, info],
      [TaskActive]: [done!, check],
    }),
  });
  info.need(Button).clicks.push(() => part.handleInfoClick());
  return part;
}

const kinds: Readonly<Partial<Record<string, { picture: (name: string) => PicturePath }>>> = shownKinds;

/** The reward of the order: on a tag while it is incomplete, then on the button. */
const price = ({ type, name, amount = 1 }: RewardEntry, over?: 'green'): Node =>
  row(
    { gap: 4 },
    icon(kinds[type]?.picture(name) ?? `resources/user-items/${type}/${name}`, over ? 40 : 36),
    text(String(amount), over ? { size: 34, over } : { size: 28 }),
  );

/** Creates the card of an order: a guest behind the counter, and a paper with the wanted items. */
export function orderCard(task: Task, others: readonly Task[] = []): TaskViewComponent {
  const types = Object.entries(task.parts).flatMap(([type, count]) => Array<string>(count).fill(type));
  const width = Math.max(NARROWEST, types.length * (PART.least + GAP) - GAP + 2 * RIM);
  const step = Math.min(PART.width + GAP, (width - 2 * RIM + GAP) / types.length);
  const parts = types.map((type, i) => partView(type, (i - (types.length - 1) / 2) * step, step - GAP));
  const isForHouse = task.type === 'meta';
  // The lower edge of the portrait is behind the wood of the ledge, also beside the paper.
  const guest = portrait(guestPortrait(guestOf(task, others)), 'default', 144, {
    name: 'guest',
    x: 56 - width / 2,
    y: 52,
  });
  const paper = (look: 'house' | 'cream' | 'ready') =>
    picture(`board/note-${look}`, { name: `paper-${look}`, width, height: 102, y: -1 });
  const [open, ready] = [paper(isForHouse ? 'house' : 'cream'), paper('ready')];
  const place = { x: width / 2 - 36, y: 38 };
  const rewards = isForHouse ? [icon('board/home', 58)] : task.reward.map((entry) => price(entry, 'green'));
  const tag = picture(
    'board/price',
    { name: 'price', width: 92, height: isForHouse ? 70 : 52, ...place },
    isForHouse
      ? icon('board/home', 62, { y: 4 })
      : column({ gap: 0, y: 3 }, ...task.reward.map((entry) => price(entry)), shrunkInto(78)),
  );
  const pay = picture(
    'resources/common/button-green',
    { name: 'pay', width: 104, height: 74, ...place },
    column({ gap: 0, x: -2, y: 6 }, ...rewards, shrunkInto(84)),
  );
  const body = tree(
    'body',
    {},
    guest,
    picture('board/ledge', { width: width + 8, height: 40, y: LEDGE - 16 }),
    tree('order', { y: -41 }, open, ready, tree('parts', {}, ...parts.map(({ node }) => node))),
    tag,
    pay,
  );
  const node = tree(
    'task',
    { width, height: CARD_HEIGHT },
    has(Button),
    has(EventComponent, { sender: 'complete_task' }),
    has(ClipPlayer),
    body,
  );
  const view = node.addComponent(GuestOrderViewComponent, {
    guest: guest.need(SpineSpeakerComponent),
    button: node.need(Button),
    parts: Object.fromEntries(
      Object.keys(task.parts).map((type) => [type, parts.filter((part) => part.entityType === type)]),
    ),
    rewards,
    commonNodes: [open, tag],
    activeNodes: [ready, pay],
    contentNode: body,
    bouncingNodes: [pay],
    appearFromInvis: true,
    toggleOnClip,
    toggleOffClip,
  });
  node.need(Button).clicks.push(() => view.emitEventInput());
  for (const part of parts)
    part.node.on(TaskPartViewComponent.EVENT_CLICK, (type) =>
      node.emit(TaskViewComponent.EVENT_ENTITY_CLICK, type),
    );
  return view;
}
