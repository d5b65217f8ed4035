import { expect, test } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { Node } from '#engine/nodes/Node';
import { passTime } from '#engine/testing/passTime';
import { rewardEffects } from './rewardEffects';
import { RewardVFXDecorator } from './RewardVFXDecorator';

test.each([
  ['resources', 'coin', ['trail_partiles_bubble'], ['fireworks_custom']],
  ['resources', 'experience', [], ['fireworks_atom']],
  ['entities', 'coin-1', [], []],
])(
  'the effects of %s/%s begin when they are run, and the fireworks are removed at their end',
  async (...row) => {
    const [spec, name, onReward, onCounter] = row;
    await (await bundles.open('resources')).loadDir('common');
    const root = new Node('root');
    root.becomeRoot();
    const [reward, counter] = [new Node('reward'), new Node('counter')];
    for (const node of [reward, counter]) root.addChild(node);
    const names = () => [reward, counter].map(({ children }) => children.map((child) => child.name));

    const decorator = new RewardVFXDecorator(rewardEffects);
    const { trail, fireworks } = decorator.addVFX({ spec, name }, { trail: reward, fireworks: counter });
    await passTime(2);
    expect(names()).toEqual([onReward, onCounter]);
    expect(root.findComponents(ParticleSystem).filter(({ enabled }) => enabled)).toEqual([]);
    trail?.run();
    fireworks?.run();
    await passTime(1);
    expect(names()).toEqual([onReward, []]);
    root.destroy();
  },
);
