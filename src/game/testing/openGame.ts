import '#engine/testing/world';
import '#game/app/prefabs';
import '#game/scenes/main/mainScene';
import '#game/scenes/merge/mergeScene';
import '#game/scenes/start/startScene';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { fresh, one } from '#core/di/plain';
import type { Services } from '#core/di/Services';
import { HttpClient } from '#core/http/HttpClient';
import { engine } from '#engine/engine';
import { scenes } from '#engine/scenes/scenes';
import { during, playUntil } from '#engine/testing/passTime';
import { ServiceGateway } from '#framework/gateway/ServiceGateway';
import { Autosave } from '#framework/storage/Autosave';
import { AppConfig } from '#game/app/services/AppConfig';
import { StorageKey } from '#game/player/StorageConfig';
import type { KeyValueStore } from '#system/storage';
import { PLAYER } from './storeWith';

/** A backend that only identifies the player. All data are stored on the device. */
class DeviceGateway extends ServiceGateway {
  override get = async (path: string) => (path === '/users' ? { id: PLAYER } : null);
  override post = async () => ({ token: 'secret' });
  override put = async () => ({ progress: null });
  override patch = async () => null;
}

/** Creates the services of the whole game for a player with these stored data. */
export function installGame(store: KeyValueStore): DI {
  const di = new DI({
    ...AppConfig,
    ServiceGateway: one(() => new DeviceGateway()),
    Autosave: one(() => new Autosave({ store })),
    // The events of the statistics are not sent, either.
    HttpClient: fresh(() => new HttpClient(() => Promise.reject(new Error('No network')))),
  });
  Inject.setRegistry(new DIInjectRegistry(di));
  return di;
}

/**
 * Starts the game in the page, and plays it up to the house. From then on, the test runs its frames. `before` can watch
 * the start. Errors of hooks and listeners fail the test.
 */
export async function openGame(
  store: KeyValueStore,
  before: (services: Services) => void = () => {},
): Promise<DI> {
  await store.write(new Map([[StorageKey.AgreedGDPR, 'true']]));
  const di = installGame(store);
  before(di.services);
  engine.manual = true;
  await during(engine.start(document.body));
  await playUntil(() => scenes.current.name === 'Main');
  return di;
}
