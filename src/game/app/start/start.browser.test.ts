import '#engine/testing/world';
import '../prefabs';
import '#game/scenes/main/mainScene';
import '#game/scenes/merge/mergeScene';
import '#game/scenes/start/startScene';
import { expect, test, vi } from 'vitest';
import type { Cell } from '#board/entities/Cell';
import { nodeOf } from '#board/view/nodeOf';
import { DI, type ServiceTable } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { fresh, one } from '#core/di/plain';
import { HttpClient } from '#core/http/HttpClient';
import { asset } from '#engine/assets/bundles';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { toScreen } from '#engine/drawing/stage';
import { engine } from '#engine/engine';
import type { Node } from '#engine/nodes/Node';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { finger } from '#engine/testing/finger';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { ServiceGateway } from '#framework/gateway/ServiceGateway';
import { SpinnerComponent } from '#framework/ui/SpinnerComponent';
import { MergeSceneComponent } from '#game/merge/MergeSceneComponent';
import { StorageKey } from '#game/player/StorageConfig';
import { plugins } from '#system/plugins';
import { system } from '#system/system';
import { time } from '#system/time';
import { AppConfig } from '../services/AppConfig';

/** A backend that has just created the player, and has no progress yet. */
class NewPlayerGateway extends ServiceGateway {
  override get = async (path: string) => (path === '/users' ? { id: 7, isNew: true } : null);
  override post = async () => ({ token: 'secret' });
  override put = async () => ({ progress: null });
  override patch = async () => null;
}

const open = (entries: ServiceTable) => {
  const di = new DI({ ...AppConfig, ...entries });
  Inject.setRegistry(new DIInjectRegistry(di));
  return di;
};

/** Drags the item of one cell to another. */
async function drag(from: Cell, to: Cell): Promise<void> {
  const { down, move, up } = finger();
  const unit = engine.renderer!.canvas.getBoundingClientRect().width / screen.visible.width;
  const [start, end] = [from, to].map((cell) => {
    const { x, y } = toScreen(nodeOf(cell)!);
    return { x: x * unit, y: y * unit };
  });
  await down(start!);
  await move(end!);
  await up(end!);
}

/** Returns how many pixels a button has for a thumb on a phone that is held across, below the browser's address bar. */
async function heightAcross(button: Node): Promise<number> {
  const { frame } = screen;
  screen.resize({ width: 740, height: 304 });
  await passTime(0.3);
  const [top, bottom] = [1, -1].map((side) => toScreen(button, { x: 0, y: (side * button.height) / 2 }).y);
  const height = (top! - bottom!) * screen.scale;
  screen.resize(frame);
  return height;
}

const warn = vi.spyOn(console, 'warn');

test('a player who has accepted the terms but has no connection gets a message, and can start the game again', async () => {
  const show = vi.spyOn(scenes, 'keep');
  const reload = vi.spyOn(system, 'reload').mockReturnValue();
  const fetch = vi.fn(() => Promise.reject(new Error('offline')));
  const di = open({ HttpClient: fresh(() => new HttpClient(fetch)) });
  // The clock stands still: on a slow machine, the typeface comes later than the game waits for it.
  time.setNow(time.now());
  await during(engine.start());
  time.setNow(null);
  const terms = await playUntil(() => di.create('WindowManager').getCurrentWindow());
  await playUntil(() => terms.isShowed);
  // A player who only opens the terms to read them is asked again.
  const isAccepted = () => di.create('Storage').getItem(StorageKey.AgreedGDPR);
  expect([terms.key, await isAccepted(), fetch.mock.calls.length]).toEqual(['Terms', null, 0]);
  const { node: accept } = terms.getLayout('footer')!.node.need(Button);
  expect(await heightAcross(accept)).toBeGreaterThan(40);
  accept.emit('click');
  await playUntil(() => show.mock.calls.length);
  expect([scenes.current.name, fetch.mock.calls.length]).toEqual(['Start', 3]);
  const [panel] = show.mock.lastCall!;
  const again = panel.findComponent(Button)!;
  expect(await heightAcross(again.node)).toBeGreaterThan(40);
  again.clicks[0]!();
  expect(show.mock.lastCall![0].findComponent(SpinnerComponent)).not.toBeNull();
  await playUntil(() => reload.mock.calls.length);
  for (const [node] of show.mock.calls) node.destroy();
  expect(await isAccepted()).toBe(true);
});

test('a new player sees the loading bar, then the house, and then the board', async () => {
  const told: unknown[][] = [];
  const di = open({
    ServiceGateway: one(() => new NewPlayerGateway()),
    AnalyticsProvider: one(() => ({
      init: async () => {},
      setUserId: async () => {},
      logEvent: async (event, { name, user_id, day }) => told.push([event, name, user_id, day]),
    })),
  });
  await during(scenes.load('Start'));
  const [logo, progress] = [scenes.find('Canvas/logo')!, scenes.find('Canvas/progress')!];
  expect([logo.active, progress.active]).toEqual([false, false]);
  const bar = progress.need(ProgressBar);
  await playUntil(() => bar.progress > 0.9);
  expect(logo.active).toBe(true);
  await playUntil(() => scenes.current.name === 'Main');
  // The words of the arrival have come together with the house.
  expect(asset('common/conversations/game_start', 'json').json).toEqual(expect.any(Array));
  await during(di.create('ActionManager').run('LoadMergeScene'));
  expect(scenes.current.name).toBe('Merge');
  const user = di.create('UserManager').getCurrentUser();
  expect([user.id, user.items.serialize().length, di.create('I18N').t('timeInDays', { value: 2 })]).toEqual([
    '7',
    10,
    '2d',
  ]);

  const { game } = scenes.current.need(MergeSceneComponent);
  await playUntil(() => game.isStandby() && game.world.getComponent('tasks')!.availableTasks.length);
  const { grid } = game.world.getComponent('tiles')!;
  const [below, box] = [grid.getCell(4, 1)!, grid.getCell(3, 1)!];
  // The curtain blocks touches until it is open, which takes longer when its bar has been shown.
  await passTime(3);
  await drag(box, below);
  await passTime(0.1);
  expect(told.filter(([event]) => /session|screen/.test(String(event)))).toEqual([
    ['first_session', undefined, '7', 1],
    ['session_start', undefined, '7', 1],
    ['screen_show', 'haverly', '7', 1],
    ['screen_show', 'merge', '7', 1],
  ]);
  expect([below.getEntity()?.type, box.getEntity()]).toEqual(['shipping-box-2', null]);
  const { availableTasks } = game.world.getComponent('tasks')!;
  const { deliveryTasks } = di.create('BoardSurroundings').MetaModules;
  const delivery = deliveryTasks.getTask('common', '1');
  expect([availableTasks.map(({ type }) => type), delivery?.id]).toEqual([['base'], '1']);
  game.leave();
  await di.create('Autosave').save();
  const stored = await di.create('MetaSyncService').getLocal();
  expect(stored).toMatchObject({
    deliveryTasks: { type: 'common', taskId: 0 },
    orders: { base: { group: 0 } },
  });
  expect(stored).toHaveProperty('entities.length', 62);
  expect(warn).not.toHaveBeenCalled();

  // Now that the game has started, errors are shown in windows.
  const reload = vi.spyOn(system, 'reload').mockClear().mockReturnValue();
  await during(di.create('ActionManager').run('ShowNetworkErrorWindow'));
  const window = di.create('WindowManager').getCurrentWindow()!;
  expect([window.key, window.node.findComponents(Label).map(({ string }) => string)]).toEqual([
    'NetworkError',
    ['No Connection', expect.stringContaining('progress is safe'), 'Reload'],
  ]);
  window.getLayout('footer')!.node.need(Button).node.emit('click');
  await playUntil(() => reload.mock.calls.length);
});

test('a player cannot continue without an update that the store offers', async () => {
  vi.spyOn(plugins.AppUpdateManager, 'hasAppUpdate').mockResolvedValue();
  const update = vi.spyOn(plugins.AppUpdateManager, 'startAppUpdate').mockResolvedValue();
  const { services: game } = open({ ServiceGateway: one(() => new NewPlayerGateway()) });
  await during(scenes.load('Start'));
  await playUntil(() => game.WindowManager.getCurrentWindow()?.isShowed);
  const window = game.WindowManager.getCurrentWindow()!;
  for (const _ of ['first', 'second']) {
    window.getLayout('footer')!.node.need(Button).node.emit('click');
    await passTime(1);
  }
  expect([window.key, window.isShowed, update.mock.calls.length]).toEqual(['UpdateApp', true, 2]);
});
