import { expect, test } from 'vitest';
import { Inject } from '#core/di/Inject';
import { engine } from '#engine/engine';
import { child, testRoot } from '#engine/testing/world';
import { ActionManager } from '#framework/actions/ActionManager';
import { FunctionAction } from '#framework/actions/FunctionAction';
import { settle } from '#system/testing/settle';
import { ToggleAudioButtonActionComponent } from './ToggleAudioButtonActionComponent';

test('the button is crossed out when a click has turned off the last setting', async () => {
  const settings = new Map([
    ['music', false],
    ['sound', true],
  ]);
  const silence = new FunctionAction(async () => void settings.set('sound', false));
  const services = {
    ActionManager: new ActionManager({ create: () => silence }),
    UserManager: { getCurrentUser: () => ({ settings }) },
  };
  Inject.setRegistry({ getInject: (key) => services[key as keyof typeof services] as never });
  const node = child(testRoot(), 'sounds');
  const crossNode = child(node, 'cross');
  node.addComponent(ToggleAudioButtonActionComponent, { crossNode, action: 'ToggleAudioSettings' });
  await engine.step(0);
  expect(crossNode.active).toBe(false);
  node.emit('click');
  await settle();
  await engine.step(0);
  expect(crossNode.active).toBe(true);
});
