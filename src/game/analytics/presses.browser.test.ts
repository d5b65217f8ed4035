import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { TaskPartViewComponent } from '#board/view/tasks/TaskPartViewComponent';
import { TaskViewComponent } from '#board/view/tasks/TaskViewComponent';
import type { DI } from '#core/di/DI';
import { sleep } from '#core/time/sleep';
import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { during } from '#engine/testing/passTime';
import type { ActionManager } from '#framework/actions/ActionManager';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { MergeSceneComponent } from '#game/merge/MergeSceneComponent';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';

let game: DI;
let actions: ActionManager;

beforeAll(async () => {
  game = await openGame(fullBoard({ level: 5 }));
  actions = game.create('ActionManager');
  await during(actions.run('LoadMergeScene'));
});

const windows = () => game.create('WindowManager');

afterEach(async () => {
  while (windows().getCurrentWindow()) await during(windows().closeCurrentWindow());
});

const order = () => scenes.current.need(TaskViewComponent).node;
/** Finds a button of the panel, and shows it if it is hidden. */
const ofPanel = (path: string) => () => {
  const { node } = scenes.current.need(MergeSceneComponent).beside.panel;
  const button = node.child(path);
  button.active = button.parent!.active = true;
  return button;
};
const buttons = (name: string) =>
  windows()
    .getCurrentWindow()!
    .node.findComponents(Button)
    .map(({ node }) => node)
    .filter((node) => node.name === name || node.parent?.name === name);
const cross = () => windows().getCurrentWindow()!.buttonClose!;
const shop = () => actions.run('ShowInGameTabsShopWindow');
const line = () => actions.run('ShowEntityLineWindow', { entityKey: 'shipping-antiques-2' });

test.each<[what: string, open: () => unknown, find: () => Node | undefined, told: object]>([
  ['a finished order', () => {}, order, { action: 'complete_task' }],
  [
    'an item of an order',
    () => {},
    () => order().findComponent(TaskPartViewComponent)!.node.child('info'),
    { action: 'item_info', item_id: expect.any(String) as string },
  ],
  [
    'where an item comes from',
    line,
    () =>
      windows()
        .getCurrentWindow()!
        .node.findComponents(EventComponent)
        .find(({ sender }) => sender === 'item_info')?.node,
    { action: 'item_info', item_id: 'shipping-box-4' },
  ],
  ['the pin beside a bubble', () => {}, ofPanel('pin-button'), { action: 'entity_info_buuble_pin_button' }],
  ['what a delivery asks for', () => {}, ofPanel('parts/part'), { action: 'entity_info_task_part_button' }],
  ['the cross of a window', shop, cross, { action: 'close', name: 'shop_tabs' }],
  [
    'a task of the list',
    () => actions.run('ShowTaskWindow'),
    () => windows().getCurrentWindow()!.getLayout('content')!.node.findComponent(Button)?.node,
    { action: 'haverly_task' },
  ],
  ['the rubies for money', shop, () => buttons('tabs')[0], { action: 'shop_in_app_tab_button' }],
  ['the goods for rubies', shop, () => buttons('tabs')[1], { action: 'shop_rubies_tab_button' }],
])('pressing %s is reported', async (_, open, find, told) => {
  await during(Promise.resolve(open()));
  const log = vi.spyOn(game.create('AnalyticsService'), 'logEvent').mockResolvedValue(null);
  find()!.emit('before-click');
  await sleep(5);
  expect(log.mock.lastCall).toEqual(['screen_action', expect.objectContaining(told)]);
});
