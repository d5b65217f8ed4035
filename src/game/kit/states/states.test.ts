import { expect, test } from 'vitest';
import { tree } from '#engine/scenes/tree';
import {
  ColorStateComponent,
  CompositeStateComponent,
  MappingStateComponent,
  NodeStateComponent,
} from './stateComponents';

test('a state decides what is shown, even through several components', async () => {
  const [plain, popular, both] = [tree('plain'), tree('popular'), tree('both')];
  const card = tree('card', {}, plain, popular, both);
  const looks = new CompositeStateComponent<number>();
  looks.stateComponents = [
    card.addComponent(NodeStateComponent, { states: [[plain, both], [popular], [both]] }),
    card.addComponent(ColorStateComponent, { colors: [0x112233], targets: [] }),
  ];
  const flag = card.addComponent(MappingStateComponent, {
    mapping: [null, 'popular', 'profit'],
    stateComponent: looks,
  });
  const seen = () => [card.children.filter(({ active }) => active), card.color];
  await flag.setState('popular');
  expect(seen()).toEqual([[popular], 0xffffff]);
  expect([flag.isState('popular'), looks.isState(1), looks.isState('1')]).toEqual([true, true, false]);
  // If a node is in several groups, the last one decides.
  await flag.setState('unknown');
  expect(seen()).toEqual([[plain], 0x112233]);
});
