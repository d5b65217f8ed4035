import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { engine } from '../engine';
import { Component } from '../nodes/Component';
import { Node } from '../nodes/Node';
import { type Clip, sample } from './Clip';
import { ClipPlayer } from './ClipPlayer';

class Picture extends Component {
  frame = '';
}

/** Logs all events of its clips. */
class Recorder extends ClipPlayer {
  readonly heard: string[] = [];

  override onLoad(): void {
    for (const event of ['lastframe', 'finished', 'stopped'] as const)
      this.on(event, () => this.heard.push(event));
  }

  protected override onClipEvent(name: string): void {
    this.heard.push(name);
  }
}

const slide: Clip = {
  name: 'slide',
  duration: 1,
  tracks: [
    {
      prop: 'x',
      keys: [
        [0, 0],
        [1, 100, 'quadIn'],
        [2, 200],
      ],
    },
    {
      node: 'card/icon',
      prop: 'frame',
      keys: [
        [0, 'closed'],
        [0.5, 'open'],
      ],
    },
  ],
  events: [{ name: 'begin' }, { time: 0.5, name: 'half' }, { time: 1, name: 'end' }],
};
const pulse: Clip = {
  name: 'pulse',
  duration: 0.4,
  repeat: 3,
  tracks: [
    {
      prop: 'scale',
      keys: [
        [0, 1],
        [0.4, 2],
      ],
    },
  ],
};

let root: Node;
let player: Recorder;
let icon: Picture;
beforeEach(() => {
  root = new Node('root');
  const card = new Node('card');
  const child = new Node('icon');
  root.addChild(card);
  card.addChild(child);
  icon = child.addComponent(Picture);
  player = root.addComponent(Recorder);
  player.add(slide);
  player.add(pulse);
  engine.manual = true;
  engine.onError = (error) => {
    throw error;
  };
  root.becomeRoot();
});
afterEach(() => root.destroy());

test.each([
  {
    prop: 'x',
    keys: [
      [1, 10],
      [2, 20, 'quadIn'],
      [3, 40],
    ],
    at: { 0: 10, 1.5: 15, 2.5: 25, 9: 40 },
  },
  {
    prop: 'color',
    keys: [
      [0, 0xff0000],
      [1, 0x0000ff],
    ],
    at: { 0.5: 0x800080 },
  },
  {
    prop: 'active',
    keys: [
      [0, false],
      [1, true],
    ],
    at: { 0.9: false, 1: true },
  },
] as const)('a track of $prop is between its keys, or at the last one passed', ({ at, ...track }) => {
  for (const [time, value] of Object.entries(at)) expect(sample(track, Number(time))).toBe(value);
});

test('a clip shows its first pose at once, moves nodes and components, and tells its end once', async () => {
  root.x = 7;
  const state = player.play('slide', 0.25);
  expect([root.x, icon.frame]).toEqual([25, 'closed']);
  await engine.step(0.5);
  expect([root.x, icon.frame, player.current]).toEqual([75, 'open', state]);
  await engine.step(0.5);
  await state?.done;
  expect([root.x, player.current, state?.playing]).toEqual([100, null, false]);
  expect(player.heard).toEqual(['half', 'end', 'lastframe', 'finished', 'stopped']);
});

test('every pass of a repeating clip ends with "lastframe", in one long frame too', async () => {
  const state = player.play('pulse');
  await engine.step(0.5);
  expect(root.scale).toBeCloseTo(1.25);
  expect(player.heard).toEqual(['lastframe']);
  await engine.step(5);
  expect(player.heard).toEqual(['lastframe', 'lastframe', 'lastframe', 'finished', 'stopped']);
  expect([root.scale, state?.playing]).toEqual([2, false]);
});

test('a clip started at its end finishes on the next frame, one with a delay waits in its first pose', async () => {
  player.play('slide', 1);
  expect([root.x, player.heard]).toEqual([100, []]);
  await engine.step(0.01);
  expect(player.heard).toContain('finished');

  const late = player.play('slide');
  if (late) late.delay = 0.5;
  await engine.step(0.25);
  expect(root.x).toBe(0);
  await engine.step(0.5);
  expect(root.x).toBeCloseTo(25);
});

test('another clip takes the place of what plays, an additive one plays beside it', async () => {
  const first = player.play('slide');
  const beside = player.playAdditive('pulse');
  await engine.step(0.2);
  expect([root.x, root.scale, player.current === first]).toEqual([20, 1.5, true]);

  const rewound = vi.fn(() => first && (first.time = 0));
  first?.once('stopped', rewound);
  expect(player.play('unknown')).toBeNull();
  expect(rewound).not.toHaveBeenCalled();
  player.play('pulse');
  await Promise.all([first?.done, beside?.done]);
  expect([root.x, root.scale]).toEqual([0, 1]);
  first?.stop();
  expect(rewound).toHaveBeenCalledOnce();
});

test('a clip holds while its node is inactive, and ends when the node is destroyed', async () => {
  const state = player.play('slide');
  root.active = false;
  await engine.step(3);
  expect(state?.playing).toBe(true);
  root.active = true;
  await engine.step(0.5);
  expect(root.x).toBe(50);
  root.destroy();
  await state?.done;
  expect(player.heard.at(-1)).toBe('stopped');

  const detached = new Node().addComponent(ClipPlayer, { defaultClip: { ...slide, tracks: [] } });
  const never = detached.play();
  detached.node.destroy();
  await never?.done;
  expect(detached.play()).toBeNull();
});
