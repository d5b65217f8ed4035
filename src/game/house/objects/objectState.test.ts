import { expect, test } from 'vitest';
import { has, tree } from '#engine/scenes/tree';
import { BaseObjectStateComponent } from './BaseObjectStateComponent';

test('an object has the look of the last entry whose state it has reached', async () => {
  const [ivy, lamp] = [tree('ivy'), tree('lamp', { active: false })];
  const common = { visibility: true, spriteVisibility: true };
  const state = [
    { ...common, state: 4, nodes: [{ node: lamp, visible: true }] },
    { ...common, state: 2, nodes: [{ node: ivy, visible: false }] },
  ];
  const look = tree('look', {}, has(BaseObjectStateComponent, { state }));
  tree('gate', {}, look, ivy, lamp);
  const component = look.need(BaseObjectStateComponent);
  const seen = async (value: number) => {
    await component.setState(value, false);
    return [ivy, lamp].filter(({ active }) => active);
  };
  expect(await seen(1)).toEqual([ivy]);
  expect(await seen(3)).toEqual([]);
  expect(await seen(9)).toEqual([lamp]);
});
