import { expect, test, vi } from 'vitest';
import { EventEmitter } from '#core/events/EventEmitter';
import { ActionCaller } from '../actions/ActionCaller';
import { ActionManager } from '../actions/ActionManager';
import { FunctionAction } from '../actions/FunctionAction';
import { WindowAction, WindowCloseType, type WindowEventBinding } from './WindowAction';
import { WindowEvent } from './WindowStack';

/** Opens a window that is answered by "Accept"; the diary tells what came after what. */
async function open(binding: Partial<WindowEventBinding>, handleEventClose?: boolean) {
  const log: string[] = [];
  const pause = (name: string) => async () => {
    log.push(`${name} begins`);
    await new Promise((resolve) => setTimeout(resolve));
    log.push(`${name} ends`);
  };
  const actionManager = new ActionManager({ create: (name) => new FunctionAction(pause(name)) });
  const window = { events: new EventEmitter() };
  const close = pause('close');
  const action = new WindowAction({
    windowManager: {
      create: vi.fn(() => window),
      open: vi.fn(async () => log.push('open')),
      queue: vi.fn(),
      close,
      closeCurrentWindow: close,
    },
    window: 'Exit',
    handleEventClose,
    actions: [{ caller: 'confirm', event: 'Accept', ...binding }],
    caller: new ActionCaller({ actionManager, actions: [['confirm', 'leave']] }),
  });
  await action.run();
  return { log, events: window.events };
}

const [before, together, after] = [
  ['close begins', 'close ends', 'leave begins', 'leave ends'],
  ['close begins', 'leave begins', 'close ends', 'leave ends'],
  ['leave begins', 'leave ends', 'close begins', 'close ends'],
];

test.each([
  [{}, ['leave begins', 'leave ends']],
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
  await events.emit(WindowEvent.Close);
  expect(log).toEqual(['open', 'leave begins', 'leave ends']);
});
