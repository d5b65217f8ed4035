import { expect, test, vi } from 'vitest';
import { Node } from '#engine/nodes/Node';
import { settle } from '#system/testing/settle';
import { ActionCaller } from '../../actions/ActionCaller';
import { ActionManager } from '../../actions/ActionManager';
import { FunctionAction } from '../../actions/FunctionAction';
import type { FooterWindowLayoutComponent } from './FooterWindowLayoutComponent';
import {
  WindowAction,
  type WindowActionOptions,
  WindowCloseType,
  type WindowEventBinding,
} from './WindowAction';
import { WindowComponent } from './WindowComponent';
import { WindowManager } from './WindowManager';

type Needed = { readonly footer: FooterWindowLayoutComponent<'Accept' | 'Decline'> };

/** Opens a window and answers it with "Accept". The diary lists all events in order. */
async function open(binding: Partial<WindowEventBinding<'confirm', 'Accept'>>, handleEventClose?: boolean) {
  const log: string[] = [];
  const pause = (name: string) => async () => {
    log.push(`${name} begins`);
    await settle();
    log.push(`${name} ends`);
  };
  const actionManager = new ActionManager({ create: (name) => new FunctionAction(pause(name)) });
  const window = new Node().addComponent(WindowComponent);
  const windowManager = new WindowManager({ create: () => window });
  vi.spyOn(windowManager, 'open').mockImplementation(async () => void log.push('open'));
  vi.spyOn(windowManager, 'close').mockImplementation(pause('close'));
  const action = new WindowAction<Needed, WindowActionOptions<Needed, { confirm: null }>>({
    windowManager,
    window: 'RemoveBubble',
    handleEventClose,
    actions: [{ caller: 'confirm', event: 'Accept', ...binding }],
    caller: new ActionCaller({ actionManager, answers: { confirm: 'LoadMainScene' } }),
  });
  await action.run();
  return { log, events: window.events };
}

const [before, together, after] = [
  ['close begins', 'close ends', 'LoadMainScene begins', 'LoadMainScene ends'],
  ['close begins', 'LoadMainScene begins', 'close ends', 'LoadMainScene ends'],
  ['LoadMainScene begins', 'LoadMainScene ends', 'close begins', 'close ends'],
];

test.each([
  [{}, ['LoadMainScene begins', 'LoadMainScene ends']],
  [{ closeWindow: true }, after],
  [{ closeWindow: true, closeType: WindowCloseType.BeforeCaller }, before],
  [{ closeWindow: true, closeType: WindowCloseType.WithCaller }, together],
])('an answer %o: %j', async (binding, expected) => {
  const { log, events } = await open(binding);
  await events.emit('Accept');
  expect(log).toEqual(['open', ...expected]);
});

test('what is to follow once does not follow again, and the close button can be left to others', async () => {
  const { log, events } = await open({ once: true }, false);
  await events.emit('Accept');
  await events.emit('Accept');
  await events.emit(WindowComponent.EVENT_CLOSE);
  expect(log).toEqual(['open', 'LoadMainScene begins', 'LoadMainScene ends']);
});
