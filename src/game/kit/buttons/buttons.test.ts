import { expect, test } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { Button } from '#engine/controls/Button';
import { child, reported, testRoot } from '#engine/testing/world';
import { ActionManager } from '#framework/actions/ActionManager';
import { FunctionAction } from '#framework/actions/FunctionAction';
import { settle } from '#system/testing/settle';
import { ButtonActionComponent } from './ButtonActionComponent';

test('a button runs one action at a time, and works again after a failure', async () => {
  const fails: ((error: Error) => void)[] = [];
  const run = () => new Promise<void>((_, reject) => fails.push(reject));
  const actionManager = new ActionManager({ create: () => new FunctionAction(run) });
  Inject.setRegistry(new DIInjectRegistry(new DI({ ActionManager: one(() => actionManager) })));
  const node = child(testRoot(), 'play');
  node.addComponent(ButtonActionComponent, { action: 'Reload' });
  const tap = async () => {
    if (node.need(Button).interactable) node.emit('click');
    await settle();
  };
  for (const _ of 'twice') await tap();
  expect(fails).toHaveLength(1);
  const error = new Error('no network');
  fails[0]!(error);
  await settle();
  expect(reported.splice(0)).toEqual([error]);
  await tap();
  expect(fails).toHaveLength(2);
});
