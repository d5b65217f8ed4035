import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { GridViewComponent } from '#board/view/GridViewComponent';
import { nodeOf } from '#board/view/nodeOf';
import { viewOf } from '#board/view/viewOf';
import { scenes } from '#engine/scenes/scenes';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { system } from '#system/system';
import { time } from '#system/time';
import { MergeDecoratorTypes } from './boardNames';
import { MergeSceneComponent } from './MergeSceneComponent';

let scene: MergeSceneComponent;

beforeAll(async () => {
  time.setNow(Date.UTC(2026, 0, 7, 12));
  const di = await openGame(storeWith({ '0:0': 'chest-1', '4:3': 'tool-sculpt-3', '4:4': 'tool-sculpt-3' }));
  await during(di.create('ActionManager').run('LoadMergeScene'));
  scene = scenes.current.need(MergeSceneComponent);
  await playUntil(() => scene.game.isStandby());
});
afterAll(() => time.setNow(null));

test('a player who returns to the app pays only for the time that is left', () => {
  const { cell, entity } = scene.game.world.getComponent('tiles')!.grid.placed('activation')[0]!;
  scene.input(ActivationInputHandler.INPUT_TYPE_ACTIVATE, { cell, entity });
  const price = () => entity.getComponent('unlockByResource')!.getUnlockResource('delayTimer')!.amount;
  const whole = price();
  time.setNow(time.now() + entity.getComponent('timer')!.duration / 2);
  system.emit('show');
  expect(price()).toBe(Math.ceil(whole / 2));
});

test('the light of a possible merge goes out when the dragged item is put into the inventory', async () => {
  const { grid } = scene.game.world.getComponent('tiles')!;
  const [startCell, cell] = [grid.getCell(4, 3)!, grid.getCell(4, 4)!];
  const data = { grid, startCell, cell, entity: startCell.getEntity()!, position: nodeOf(cell)!.position };
  const isLit = () => viewOf(cell.getEntity()!)!.findDecorator(MergeDecoratorTypes.MergeSuggest)?.active;
  await playUntil(() => scene.game.isStandby());
  scene.grid.node.emit(GridViewComponent.EVENT_DRAG, data);
  await passTime(0.1);
  expect(isLit()).toBe(true);

  scene.inventory.setState('active');
  vi.spyOn(scene.inventory, 'isHover').mockReturnValue(true);
  scene.grid.node.emit(GridViewComponent.EVENT_DROP, data);
  await passTime(1);
  expect([startCell.isEmpty, isLit()]).toEqual([true, false]);
});
