import { figure, timeOf } from '#system/testing/figures';
import type { Descriptor } from './di/Descriptor';
import { DI } from './di/DI';
import { ObjectFactory } from './di/ObjectFactory';
import { EventEmitter } from './events/EventEmitter';

/** A class that accepts any options. */
class Thing {
  constructor(readonly options: object) {}
}

const key = (name: string) => name as 'SyncServiceSettings';
const services: Record<string, Descriptor<unknown>> = {
  Manager: DI.singleton(Thing, {}),
  Caller: DI.instance(Thing, { manager: DI.cfg(key('Manager')) }),
  Action: DI.instance(Thing, { manager: DI.cfg(key('Manager')), di: DI.self() }),
};
const di = new DI(services);
const actions = new ObjectFactory<unknown>(di, {
  ShowWindow: DI.from(key('Action'))
    .mergeArgs({
      window: 'shop',
      payload: DI.ctx('Payload'),
      target: DI.ctx('Target'),
      caller: DI.from(key('Caller')).mergeArgs({ actions: DI.raw([['true', 'ShowWindow']]) }),
    })
    .ctx({ Payload: DI.instance(Thing, {}), Target: 'play' }),
});

// The game creates thousands of actions.
figure('An action made from its description', { unit: 'µs' }, () =>
  timeOf(() => actions.create('ShowWindow', [{ reward: 5 }], { merge: true, rawWrap: true })),
);

const emitter = new EventEmitter();
for (let i = 0; i < 10; i++) emitter.on('change', () => i);
figure('An event told to 10 listeners', { unit: 'µs' }, () => timeOf(() => emitter.announce('change')));
