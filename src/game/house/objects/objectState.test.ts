import { Rectangle, Texture, TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import { Sprite } from '#engine/drawing/Sprite';
import { has, tree } from '#engine/scenes/tree';
import { BaseObjectStateComponent } from './BaseObjectStateComponent';

test('an object has the look of the last entry whose state it has reached', async () => {
  const [ivy, lamp] = [tree('ivy'), tree('lamp', { active: false })];
  const common = { visibility: true, spriteVisibility: true };
  const state = [
    { ...common, state: 4, nodes: [{ node: lamp, visible: true }] },
    { ...common, state: 2, nodes: [{ node: ivy, visible: false }] },
  ];
  const look = tree('look', {}, has(BaseObjectStateComponent, { state }));
  tree('gate', {}, look, ivy, lamp);
  const component = look.need(BaseObjectStateComponent);
  const seen = async (value: number) => {
    await component.setState(value, false);
    return [ivy, lamp].filter(({ active }) => active);
  };
  expect(await seen(1)).toEqual([ivy]);
  expect(await seen(3)).toEqual([]);
  expect(await seen(9)).toEqual([lamp]);
});

test('an object with a sheet shows the picture for its state', async () => {
  const frame = new Texture({
    source: new TextureSource({ width: 302, height: 51 }),
    frame: new Rectangle(0, 0, 100, 50),
    orig: new Rectangle(0, 0, 302, 51),
  });
  const state = [{ state: 1, visibility: true, spriteVisibility: true, spriteByState: true }];
  const look = tree('look', {}, has(BaseObjectStateComponent, { state }));
  const flag = tree('flag', {}, has(Sprite, { frame }), look);
  await look.need(BaseObjectStateComponent).setState(3, false);
  expect(flag.need(Sprite).frame?.frame.x).toBe(202);
});
