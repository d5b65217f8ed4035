import { expect, test, vi } from 'vitest';
import { memoryStore } from '#system/storage';
import type { AuthHandler, SingleAuthHandler } from './AuthHandler';
import { SingleAuthAdapter } from './AuthHandler';
import type { AuthProvider } from './AuthProvider';
import { AuthService } from './AuthService';
import { DefaultAuthStorage, DeviceAuthStorage } from './AuthStorage';
import { DeviceAuthProvider } from './DeviceAuthProvider';

const warn = vi.spyOn(console, 'warn').mockReturnValue();

/** A provider that signs in the next of these users at each call, and then fails. */
function provider(type: string, ...users: string[]): AuthProvider {
  return {
    type,
    signIn: async () => {
      const userId = users.shift();
      if (!userId) throw new Error(`No ${type}`);
      return { type, userId };
    },
  };
}

function start(providers: AuthProvider[], onSignIn: AuthHandler['onSignIn'] = async () => {}) {
  const handler = { onSignIn: vi.fn(onSignIn), onSignOut: vi.fn(), onSignUpFail: vi.fn() };
  const storage = new DefaultAuthStorage({ defaultProviders: ['device'] });
  return { handler, service: new AuthService({ providers, storage, handler }) };
}

test('the device signs in at every start, also after it has signed out', async () => {
  const { handler, service } = start([provider('device', 'a', 'b', 'c')]);
  await service.signUp();
  await service.signUp();
  expect(service.getAuthorizations()).toEqual([{ type: 'device', userId: 'b' }]);
  await service.signOut();
  expect([service.getAuthorizations(), handler.onSignOut.mock.calls]).toEqual([[], [[['device']]]]);
  await service.signUp();
  expect(handler.onSignIn).toHaveBeenLastCalledWith([{ type: 'device', userId: 'c' }]);
});

test('a provider that fails is passed over; without any the sign-up fails', async () => {
  const { handler, service } = start([provider('device'), provider('mail', 'a')]);
  const failed = vi.fn();
  service.on(AuthService.EVENT_SIGN_UP_FAIL, failed);
  await expect(service.signUp()).rejects.toThrow('No authorized providers');
  expect([failed.mock.calls.length, handler.onSignUpFail.mock.calls.length]).toEqual([1, 1]);
  await service.signIn('mail');
  expect(await service.signUp()).toEqual([{ type: 'mail', userId: 'a' }]);
  await expect(service.signIn('phone')).rejects.toThrow(new ReferenceError('phone'));
});

test('a provider that cannot start is reported and not available', async () => {
  const broken = { ...provider('mail'), init: () => Promise.reject(new Error('offline')) };
  const { service } = start([broken, new DeviceAuthProvider()]);
  const end = vi.fn();
  service.on(AuthService.EVENT_INIT_PROVIDER_END, end);
  await service.init();
  expect([service.getAvailableProviders(), end.mock.calls.length, warn.mock.lastCall?.[1]]).toEqual([
    ['device'],
    2,
    'mail',
  ]);
  const [payload] = await service.signUp();
  expect(payload).toEqual({ type: 'device', userId: expect.stringMatching(/^\w{32}$/) as string });
});

test.each([
  [{}, ['device'], 'device'],
  [{}, [], 'Empty'],
  [{}, ['device', 'mail'], 'Should only be one'],
  [{ strict: false }, ['device', 'mail'], 'device'],
  [{ strict: false, priorityType: 'mail' }, ['device', 'mail'], 'mail'],
  [{ strict: false, priorityType: 'mail' }, ['device'], 'device'],
])('of several providers one counts: %o of %j', async (options, types, expected) => {
  const onSignIn = vi.fn<SingleAuthHandler['onSignIn']>(async () => {});
  const adapter = new SingleAuthAdapter([{ onSignIn, onSignOut: vi.fn(), onSignUpFail: vi.fn() }], options);
  const answer = adapter.onSignIn(types.map((type) => ({ type, userId: type })));
  const message = await answer.catch((error: Error) => error.message);
  expect(message ?? onSignIn.mock.calls[0]?.[0].type).toBe(expected);
});

test('a connected account plays from then on, also after a restart', async () => {
  const store = memoryStore();
  const restart = () => {
    const onSignIn = vi.fn<SingleAuthHandler['onSignIn']>(async () => {});
    const service = new AuthService({
      providers: [provider('device', 'a'), provider('mail', 'b')],
      storage: new DefaultAuthStorage({
        defaultProviders: ['device'],
        storage: new DeviceAuthStorage(store),
      }),
      handler: new SingleAuthAdapter([{ onSignIn, onSignOut: vi.fn(), onSignUpFail: vi.fn() }], {
        strict: false,
        priorityType: 'mail',
      }),
    });
    const player = () => onSignIn.mock.lastCall?.[0].userId;
    return { service, player };
  };
  const { service, player } = restart();
  await service.signUp();
  expect(player()).toBe('a');
  await service.signOut();
  await service.signIn('mail');
  expect(player()).toBe('b');

  const next = restart();
  await next.service.signUp();
  expect(next.player()).toBe('b');
  await next.service.signOut();
  const last = restart();
  await last.service.signUp();
  expect(last.player()).toBe('a');
});

test('a service without a handler signs in, too, also by a provider that does not say its type', async () => {
  const nameless = { type: 'mail', signIn: async () => ({ type: '', userId: 'a' }) };
  const service = new AuthService({ providers: [nameless] });
  expect(await service.signIn('mail')).toEqual({ type: 'unknown', userId: 'a' });
});
