import { beforeAll, expect, test } from 'vitest';
import { RenderComponent } from '#board/components/RenderComponent';
import { Entity } from '#board/entities/Entity';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { bundles } from '#engine/assets/bundles';
import { Label } from '#engine/drawing/Label';
import { engine } from '#engine/engine';
import { scenes } from '#engine/scenes/scenes';
import { tree } from '#engine/scenes/tree';
import { passTime } from '#engine/testing/passTime';
import { textServices } from '#game/app/services/textServices';
import { newItems } from '#game/testing/newItems';
import { MergeEntityConfig } from '../items/MergeEntityConfig';
import { PopUpMessageControllerComponent, popUpMessages } from '../messages/popUpMessages';
import { EntityPoolMetaModule } from '../modules/EntityPoolMetaModule';
import { besideBoard } from '../view/besideBoard';
import { EntityStorageViewComponent, storage } from './EntityStorageViewComponent';

beforeAll(async () => {
  Inject.setRegistry(new DIInjectRegistry(new DI(textServices)));
  await engine.open(document.body);
  for (const name of ['resources', 'merge']) {
    const bundle = await bundles.open(name);
    await bundle.loadDir(name === 'merge' ? 'images' : 'common');
  }
});

test('the storage shows the next item, even if it arrives while the button is disappearing', async () => {
  const pool = new EntityPoolMetaModule({
    userItemManager: newItems(),
    getCatalogue: () => MergeEntityConfig,
  });
  const node = storage();
  scenes.keep(node);
  const view = node.need(EntityStorageViewComponent);
  view.init(pool, () => {});
  const button = node.child('storage-button');
  expect(button.active).toBe(false);

  pool.addEntity('coin-1', 2);
  pool.addEntity('coin-2');
  await passTime(0.4);
  expect([button.active, button.scale, button.child('count').need(Label).string]).toEqual([true, 1, '2']);

  pool.popEntity();
  pool.popEntity();
  const gone = view.updateState();
  await passTime(0.1);
  pool.addEntity('coin-3');
  await passTime(0.5);
  await gone;
  expect([button.active, button.scale, button.opacity]).toEqual([true, 1, 255]);

  // The player takes out an item that is still flying to the storage.
  pool.addEntity('coin-4');
  void view.hold({ amount: 1 });
  pool.popEntity();
  void view.updateState();
  await passTime(0.4);
  expect([button.active, button.child('count').need(Label).string]).toEqual([true, '1']);
});

test('a visible message is not shown again over the same item, but over another one', async () => {
  const items = [100, -100].map((x) => {
    const entity = new Entity('chest-1');
    const render = new RenderComponent();
    render.node = tree('item', { x });
    entity.addComponent('render', render);
    return entity;
  });
  const messages = popUpMessages({});
  scenes.keep(tree('layer', {}, messages));
  const view = messages.child('message');
  const say = (entity: Entity) =>
    messages
      .need(PopUpMessageControllerComponent)
      .build([{ message: 'Wait!', type: 'field', data: { entity } }]);

  say(items[0]!);
  await passTime(0.8);
  const height = view.y;
  say(items[0]!);
  await passTime(0.1);
  expect([view.x, view.y >= height]).toEqual([100, true]);
  say(items[1]!);
  await passTime(0.1);
  expect([view.x, view.y < height]).toEqual([-100, true]);
  await passTime(1.5);
  expect(view.active).toBe(false);
  say(items[1]!);
  expect(view.active).toBe(true);
});

test('the message about a full board appears over the button from which the item comes', () => {
  const inventory = tree('inventory', { x: 90, y: -200 });
  const { messages, storage } = besideBoard(inventory);
  storage.position = { x: 90, y: 200 };
  scenes.keep(tree('layer', {}, inventory, storage, messages));
  const controller = messages.need(PopUpMessageControllerComponent);
  const places = ['storage', 'inventory'].map((type) => {
    controller.build([{ message: 'Full!', type, data: null }]);
    return controller.views[type]?.node.position;
  });
  expect(places).toEqual([storage.position, inventory.position]);
});
