import { type Sprite, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { engine } from '../engine';
import { Node } from '../nodes/Node';
import { Skeleton } from './Skeleton';
import type { SkeletonData } from './SkeletonData';

const flag: SkeletonData = {
  name: 'flag',
  pictures: { red: Texture.WHITE, blue: Texture.WHITE },
  json: {
    bones: [
      { name: 'pole', x: 5 },
      { name: 'cloth', parent: 'pole', y: 20 },
    ],
    slots: [
      { name: 'cloth', bone: 'cloth', attachment: 'red' },
      { name: 'cut', bone: 'pole', attachment: 'shape' },
    ],
    skins: {
      default: { cloth: { red: { x: 1 }, blue: {} }, cut: { shape: { type: 'clipping', vertices: [0, 0] } } },
    },
    animations: {
      hoist: { bones: { cloth: { translate: [{ y: -20 }, { time: 1, y: 0 }] } } },
      swing: { bones: { pole: { translate: [{ x: 0 }, { time: 1, x: 10 }] } } },
      turn: { slots: { cloth: { attachment: [{ name: 'blue' }] } } },
    },
  },
};

let root: Node;
beforeEach(() => {
  engine.manual = true;
  root = new Node('root');
  root.becomeRoot();
});
afterEach(() => root.destroy());

/** Where each picture that is drawn stands. */
const drawn = ({ picture }: Skeleton) =>
  (picture?.children as Sprite[]).filter((sprite) => sprite.visible).map(({ x, y }) => [x, y]);

test('each call shows its pose at once, on a detached node and a held figure too', () => {
  const skeleton = new Node().addComponent(Skeleton, { data: flag, defaultAnimation: 'hoist' });
  expect(skeleton.current(0)?.name).toBe('hoist');
  expect(drawn(skeleton)).toEqual([[6, 0]]);
  skeleton.timeScale = 0;
  const entry = skeleton.setAnimation(0, 'swing');
  if (entry) entry.trackTime = 0.5;
  expect([drawn(skeleton), skeleton.slotPosition('cloth')]).toEqual([[[11, 20]], { x: 10, y: 20 }]);
  expect([skeleton.setAnimation(0, 'unknown'), skeleton.current(0)]).toEqual([null, entry]);
});

test('a cleared track leaves its pose behind, the setup pose undoes it and spares what plays', async () => {
  const skeleton = root.addComponent(Skeleton, { data: flag });
  skeleton.setAnimation(0, 'swing', true);
  const hoist = skeleton.setAnimation(1, 'hoist');
  await engine.step(0.5);
  expect(drawn(skeleton)).toEqual([[11, 10]]);
  skeleton.clearTrack(1);
  await hoist?.done;
  await engine.step(0.25);
  expect(drawn(skeleton)).toEqual([[13.5, 10]]);
  skeleton.setToSetupPose();
  expect(drawn(skeleton)).toEqual([[13.5, 20]]);
});

test('listeners act on a frame that is complete: a figure frozen by one stands on its first pose', async () => {
  const skeleton = root.addComponent(Skeleton, { data: flag });
  const tracks = [skeleton.setAnimation(0, 'swing', true), skeleton.setAnimation(1, 'hoist', true)];
  skeleton.on('complete', () => {
    for (const entry of tracks) if (entry) Object.assign(entry, { loop: false, trackTime: 0 });
    skeleton.timeScale = 0;
  });
  await engine.step(1.3);
  await engine.step(1);
  expect(drawn(skeleton)).toEqual([[6, 0]]);
});

test('the building can be overridden, and new data builds anew', async () => {
  class Bare extends Skeleton {
    protected override build(): void {
      if (this.data) this.data.json = { ...this.data.json, slots: this.data.json.slots?.slice(0, 1) };
      super.build();
    }
  }
  const skeleton = root.addComponent(Bare, { defaultAnimation: 'swing', data: { ...flag } });
  expect(skeleton.picture?.children).toHaveLength(1);
  const former = skeleton.current(0);
  skeleton.data = { ...flag };
  await former?.done;
  expect(skeleton.current(0)).not.toBe(former);
  const last = skeleton.current(0);
  skeleton.destroy();
  await last?.done;
  expect([skeleton.setAnimation(0, 'swing'), skeleton.current(0)]).toEqual([null, null]);
});
