import { beforeEach, expect, test } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { StringValidator } from '#core/text/StringValidator';
import { EditBox } from '#engine/controls/EditBox';
import { Canvas } from '#engine/drawing/Canvas';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import { during, passTime, playUntil } from '#engine/testing/passTime';
import { openPicture } from '#engine/testing/picture';
import { textServices } from '#game/app/services/textServices';
import { windowServices } from '#game/app/services/windowServices';
import { windowLayers } from '../windows/layers';
import { ShowInputFieldWindowAction } from './ShowInputFieldWindowAction';

openPicture();
Inject.setRegistry(new DIInjectRegistry(new DI({ ...windowServices, ...textServices })));
const windowManager = Inject({}, 'WindowManager');

defineScene('Test', () => tree('', {}, tree('Canvas', {}, has(Canvas), ...windowLayers())), [
  'resources',
  'windows',
]);

beforeEach(async () => {
  await scenes.preload('Test');
  await scenes.load('Test');
});

test.each`
  before    | written      | way        | after      | stays
  ${''}     | ${' Anna '}  | ${'ok'}    | ${'Anna'}  | ${false}
  ${'Anna'} | ${'Bea'}     | ${'ok'}    | ${'Bea'}   | ${false}
  ${'Anna'} | ${''}        | ${'ok'}    | ${'Anna'}  | ${false}
  ${'Anna'} | ${'B'}       | ${'ok'}    | ${'Anna'}  | ${true}
  ${'Anna'} | ${'Bea Ann'} | ${'ok'}    | ${'Anna'}  | ${true}
  ${'Anna'} | ${'Bea'}     | ${'close'} | ${'Anna'}  | ${false}
  ${''}     | ${''}        | ${'close'} | ${'Guest'} | ${false}
`(
  '$before, who writes "$written" and leaves by $way, is $after',
  async ({ before, written, way, after, stays }) => {
    let name = before as string;
    void new ShowInputFieldWindowAction({
      windowManager,
      window: 'UserName',
      valueGetter: { get: () => name },
      valueSetter: { set: (value) => (name = value) },
      placeholderGetter: { get: () => 'Guest' },
      validator: new StringValidator({ minLength: 2, excludeRegex: /\s/ }),
    }).run();
    const window = await playUntil(() => windowManager.getCurrentWindow());
    await playUntil(() => window.isShowed);
    const edit = window.node.findComponent(EditBox)!;
    expect(edit.placeholderLabel?.string).toBe('Guest');
    edit.string = written as string;
    await during(way === 'ok' ? window.events.emitToAll('Click') : window.emitEventClose());
    await passTime(0.1);
    expect([name, window.isValid]).toEqual([after, stays]);
  },
);
