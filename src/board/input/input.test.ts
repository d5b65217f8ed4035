import { afterEach, expect, test } from 'vitest';
import { time } from '#system/time';
import { LockComponent } from '../components/LockComponent';
import type { Entity } from '../entities/Entity';
import type { Spot } from '../entities/Spot';
import { pushedState, setState } from '../entities/State';
import { GameActionSystem } from '../systems/game-action/GameActionSystem';
import { TestBoard } from '../testing/TestBoard';
import { AutoInputSystem } from './AutoInputSystem';
import { HoldInputHandler } from './HoldInputHandler';
import { HoldInputSystem } from './HoldInputSystem';
import { Input, type InputType } from './Input';
import { InputHandler } from './InputHandler';
import { InputQueueSystem } from './InputQueueSystem';
import { InputSystem } from './InputSystem';
import { RawInputProducer } from './RawInputProducer';
import { RemoveResetStateHandler, resetHold, ValidateErrorResetStateHandler } from './ResetStateHandler';
import { TapInputHandler } from './TapInputHandler';
import { TapSystem } from './TapSystem';

afterEach(() => time.setNow(null));

const SOLD = setState<Spot>('sold');
const REMOVED = pushedState<Spot>('removed');
const REFUSED = pushedState<{ code: string; emitterEntity: Entity }>('refused');

/** Handles the input of a button, so that it does not count as a touch. */
class ButtonHandler extends InputHandler {
  override handle({ type }: Input): boolean {
    return type === 'button';
  }
}

function setUp(picture: string) {
  const board = new TestBoard(picture);
  const { world } = board;
  const inputSystem = new InputSystem({
    world,
    handlers: [
      new TapInputHandler({ strict: false, handleInput: false }),
      new HoldInputHandler(),
      new ButtonHandler(),
      new InputHandler(),
    ],
  });
  const gameActionSystem = new GameActionSystem({ world });
  const hold = new HoldInputSystem({
    world,
    gameActionSystem,
    resetStates: [
      resetHold(REMOVED, new RemoveResetStateHandler()),
      resetHold(REFUSED, new ValidateErrorResetStateHandler({ checkEntityCodes: ['full'] })),
    ],
  });
  const systems = [
    new InputQueueSystem({ world, inputSystem }),
    new TapSystem({ world }),
    hold,
    new AutoInputSystem({ world, producers: [new RawInputProducer({ states: [SOLD] })] }),
    gameActionSystem,
  ];
  const run = () => board.run(...systems);
  const send = (type: InputType, at?: [number, number], force = false) => {
    const data = at && board.spot(...at);
    return inputSystem.process(new Input({ type, data }), force) ? run() : null;
  };
  const taps = (...at: [number, number]) => send('raw', at)?.has(TapSystem.STATE_TAP);
  return { board, world, hold, inputSystem, run, send, taps };
}

test('the first touch selects an item, the next ones tap it if it reacts to taps', () => {
  const { taps, send } = setUp('gen gen rock');
  const touches: [number, number][] = [
    [0, 0],
    [0, 1],
    [0, 1],
    [0, 1],
    [0, 0],
    [0, 2],
    [0, 2],
  ];
  expect(touches.map((at) => taps(...at))).toEqual([false, false, true, true, false, false, false]);
  send('drop', [0, 1]);
  expect(taps(0, 1)).toBe(true);
  send('button');
  expect(taps(0, 1)).toBe(false);
});

test('a locked board accepts only forced inputs and the end of a hold', () => {
  const { world, send } = setUp('gen');
  send('holdstart', [0, 0]);
  world.lockInput();
  expect(send('raw', [0, 0])).toBeNull();
  expect(send('drop', [0, 0], true)!.state(InputSystem.STATE)?.input.currentInput?.type).toBe('drop');
  send('holdend', [0, 0]);
  expect(world.getComponent('holdInput')).toBeNull();
});

test('after a handled request, its item is touched in the next pass', () => {
  const { board, world, send } = setUp('gen');
  world.setState(SOLD, board.spot(0, 0));
  const said = send('button')!;
  expect(said.state(InputSystem.STATE)?.input.currentInput).toMatchObject({
    type: 'raw',
    data: board.spot(0, 0),
  });
  expect(said.has(TapSystem.STATE_TAP)).toBe(false);
});

test('a held item is touched again whenever the animations have ended, until the hold ends', async () => {
  time.setNow(0);
  const { board, world, hold, inputSystem, run, send } = setUp('gen a1');
  const at: number[] = [];
  hold.events.on(HoldInputSystem.Events.Input, (input: Input) => {
    at.push(time.now());
    if (inputSystem.process(input)) run();
  });
  const wait = async (until: number) => {
    // The end of the animations is announced in a microtask, before the clock moves on.
    for (let ms = time.now(); ms <= until; ms += 50) {
      await Promise.resolve();
      time.setNow(ms);
    }
  };

  send('holdstart', [0, 1]);
  await wait(400);
  expect(at).toEqual([]);

  send('holdstart', [0, 0]);
  await wait(900);
  expect(at).toEqual([600, 800]);
  send('holdend', [0, 0]);
  await wait(2000);
  expect(at).toHaveLength(2);

  board.item(0, 0).addComponent('lock', new LockComponent());
  send('holdstart', [0, 0]);
  await wait(3000);
  expect(at).toHaveLength(3);
  board.item(0, 0).removeComponent('lock');

  send('holdstart', [0, 0]);
  const [generator, other] = [board.item(0, 0), board.item(0, 1)];
  world.pushState(REFUSED, [
    { code: 'full', emitterEntity: other },
    { code: 'energy', emitterEntity: generator },
  ]);
  run();
  expect(world.getComponent('holdInput')).not.toBeNull();
  world.pushState(REMOVED, board.spot(0, 0));
  run();
  expect(world.getComponent('holdInput')).toBeNull();
  await wait(5000);
  expect(at).toHaveLength(3);
});

test('the touch after a hold is a tap only if the item is selected', () => {
  const { board, world, send, taps } = setUp('gen');
  const tapsAfterHold = () => {
    send('holdstart', [0, 0]);
    send('holdend', [0, 0]);
    return taps(0, 0);
  };
  expect(tapsAfterHold()).toBe(false);
  world.getComponent('selectionState')!.currentState = board.spot(0, 0);
  expect(tapsAfterHold()).toBe(true);
});
