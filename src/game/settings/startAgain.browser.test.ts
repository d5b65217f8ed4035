import { expect, test, vi } from 'vitest';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { playUntil } from '#engine/testing/passTime';
import { fullBoard } from '#game/testing/fullBoard';
import { openGame } from '#game/testing/openGame';

test('a player who wants to start again is asked first, and loses nothing until the backend has agreed', async () => {
  const store = fullBoard({ coin: 77 });
  const { services: game } = await openGame(store);
  let agree = () => {};
  const reset = vi
    .spyOn(game.ServiceGateway, 'delete')
    .mockReturnValue(new Promise<void>((resolve) => (agree = resolve)));

  /** Waits for a window, and returns a function that presses its button with the given text. */
  const open = async (key: string) => {
    const isOpen = (window = game.WindowManager.getCurrentWindow()) => window?.key === key && window.isShowed;
    await playUntil(isOpen);
    const buttons = game.WindowManager.getCurrentWindow()!.node.findComponents(Button);
    return (words: string) => {
      const saysSo = ({ node }: Button) => node.findComponents(Label).some(({ string }) => string === words);
      const { node, clicks } = buttons.find(saysSo)!;
      for (const click of clicks) void click();
      node.emit('click');
    };
  };
  /** Returns the requests to the backend, and whether the device still has the progress. */
  const look = async () => {
    await game.Autosave.save();
    return [reset.mock.calls.flat(), (await store.get('player.user.items')) !== null];
  };

  void game.ActionManager.run('ShowSettingsWindow');
  (await open('Settings'))('Start Again');
  const press = await open('ConfirmResetProgress');
  expect(await look()).toEqual([[], true]);
  press('Yes');
  await playUntil(() => reset.mock.calls.length);
  expect(await look()).toEqual([['/user/reset?id=player'], true]);
  agree();
  await open('CompletedResetProgress');
  expect(await look()).toEqual([['/user/reset?id=player'], false]);
});
