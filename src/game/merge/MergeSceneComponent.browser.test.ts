import { afterEach, expect, test } from 'vitest';
import { ActivationInputHandler } from '#board/systems/activation-system/ActivationInputHandler';
import { scenes } from '#engine/scenes/scenes';
import { during, playUntil } from '#engine/testing/passTime';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { system } from '#system/system';
import { time } from '#system/time';
import { MergeSceneComponent } from './MergeSceneComponent';

afterEach(() => time.setNow(null));

test('a player who returns to the app pays only for the time that is left', async () => {
  time.setNow(Date.UTC(2026, 0, 7, 12));
  const di = await openGame(storeWith({ '0:0': 'chest-1' }));
  await during(di.create('ActionManager').run('LoadMergeScene'));
  const scene = scenes.current.need(MergeSceneComponent);
  await playUntil(() => scene.game.isStandby());
  const { cell, entity } = scene.game.world.getComponent('tiles')!.grid.placed('activation')[0]!;
  scene.input(ActivationInputHandler.INPUT_TYPE_ACTIVATE, { cell, entity });
  const price = () => entity.getComponent('unlockByResource')!.getUnlockResource('delayTimer')!.amount;
  const whole = price();
  time.setNow(time.now() + entity.getComponent('timer')!.duration / 2);
  system.emit('show');
  expect(price()).toBe(Math.ceil(whole / 2));
});
