import { beforeAll, expect, test } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { Label } from '#engine/drawing/Label';
import { engine } from '#engine/engine';
import { pressRecords } from '#game/analytics/interfaceStatistics';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { type InfoSample, samplePanel } from '#game/testing/infoSamples';

beforeAll(async () => {
  engine.manual = true;
  await engine.open(document.body);
  const load = async (name: string, folder: string) => (await bundles.open(name)).loadDir(folder);
  await Promise.all([
    load('resources', 'common'),
    load('resources', 'user-items'),
    load('merge', 'images'),
    load('board', ''),
    load('i18n', ''),
  ]);
});

const NAME = 'entity-info-help-button';

test.each<[InfoSample, string[]]>([
  ['nothing', ['hint']],
  ['item', [NAME, 'hint', 'sale-button']],
  ['worthless', [NAME, 'hint', 'remove-button']],
  ['web', [NAME, 'hint']],
  ['recharging', [NAME, 'hint', 'timer', 'unlock-button']],
  ['bubble', [NAME, 'hint', 'timer', 'unlock-button', 'pin-button']],
  ['chest', [NAME, 'hint', 'activate-button']],
  ['opening', [NAME, 'hint', 'timer', 'unlock-button']],
  ['plane', [NAME, 'hint', 'parts']],
  ['longList', [NAME, 'parts']],
  ['travelling', ['hint', 'journey', 'unlock-button']],
  ['sold', ['hint', 'sold', 'undo-button']],
])('%s: the panel shows %j', (name, shown) => {
  const panel = samplePanel(name, { width: 494, height: 114 });
  expect(panel.children.filter(({ active }) => active).map((child) => child.name)).toEqual(shown);
});

test('On a short screen, the panel keeps the whole name and the bar of a journey', () => {
  const short = { width: 390, height: 114 };
  const { width, x } = samplePanel('travelling', short).child('journey');
  expect(x - width / 2).toBeGreaterThan(-short.width / 2);
  const name = samplePanel('item', short).child(NAME);
  expect(name.child('heading/name').need(Label).string).toBe('Rose');
  expect(name.child('rest')).toMatchObject({ active: true });
  expect(name.child('rest').need(Label).string).toBe('knows its worth');
});

test.each<[InfoSample, button: string, action: string]>([
  ['item', 'sale-button', 'sale_item'],
  ['sold', 'undo-button', 'restore_item'],
])('%s: "%s" is reported to analytics with the item', (name, button, action) => {
  const panel = samplePanel(name, { width: 494, height: 114 });
  const press = panel.child(button).need(EventComponent);
  const { item_id } = press.properties;
  expect(item_id).toMatch(/-\d+$/);
  expect(pressRecords(press)).toEqual([
    { event: 'screen_action', data: { action: press.sender, item_id } },
    { event: 'screen_action', data: { action, item_id } },
  ]);
});
