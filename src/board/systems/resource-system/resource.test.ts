import { expect, test } from 'vitest';
import { RuleBoard } from '#game/testing/RuleBoard';
import { DestroySystem } from '../DestroySystem';
import { CollectResourceSystem } from './CollectResourceSystem';

test('a tapped coin goes to the player, a locked one stays', () => {
  const coin = { tap: {}, collectResourceOnTap: {}, resource: { type: 'resources/coin', amount: 3 } };
  const board = new RuleBoard('coin coin', { entities: { coin: { components: coin } } });
  board.item(0, 1).getComponent('resource')!.enable = false;
  const said = board.tap(0, 0);
  board.tap(0, 1);
  expect([board.picture, board.purse.get('resources/coin')]).toEqual(['. coin', 3]);
  expect(said.pushed(CollectResourceSystem.STATE_COLLECT_RESOURCE)).toHaveLength(1);
  expect(said.pushed(DestroySystem.STATE_DESTROY)).toHaveLength(1);
});
