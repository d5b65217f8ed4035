import { expect, test } from 'vitest';
import { Entry, type Notice } from './Entry';
import { Pose } from './Pose';
import type { SkeletonJson } from './SkeletonData';
import { Track } from './Track';

const arm: SkeletonJson = {
  bones: [
    { name: 'root', x: 10 },
    { name: 'upper', parent: 'root', rotation: 90, scaleX: 2 },
    { name: 'lower', parent: 'upper', x: 5, y: 1, rotation: -90 },
  ],
  slots: [
    { name: 'hand', bone: 'lower', attachment: 'open', color: 'ff0000' },
    { name: 'glove', bone: 'lower', attachment: 'wool' },
  ],
  skins: {
    default: { hand: { open: { width: 4 }, fist: { width: 3 } } },
    winter: { hand: { open: { width: 6 } }, glove: { wool: {} } },
  },
  animations: {
    wave: {
      bones: {
        upper: {
          rotate: [{ time: 0 }, { time: 1, angle: 90 }, { time: 2, angle: 0 }],
          scale: [{ time: 0, x: 0.5, y: 1, curve: 'stepped' }, { time: 2 }],
        },
      },
      slots: {
        hand: {
          attachment: [{ time: 1, name: 'fist' }],
          color: [{ color: 'ff0000ff' }, { time: 2, color: '00ff0000' }],
        },
      },
      events: [{ name: 'up' }, { time: 1, name: 'top' }, { time: 2, name: 'down' }],
    },
    step: {
      bones: {
        root: {
          translate: [
            { time: 0, x: 0 },
            { time: 1, x: 4 },
          ],
        },
      },
    },
    still: { bones: { root: { translate: [{ x: 3 }] } } },
  },
};

/** Plays animations of the arm on one track and logs their events. */
function player() {
  const pose = new Pose(arm);
  const track = new Track();
  const heard: string[] = [];
  const entry = (name: string, loop = false) => {
    const motion = pose.motion(name);
    if (!motion) throw new Error(`No animation "${name}"`);
    const made = new Entry({ name, loop, motion, onSeek: () => {} });
    made.on('event', (event) => heard.push(event));
    made.on('complete', () => heard.push(`${name}.`));
    return made;
  };
  const advance = (seconds: number) => {
    const notices: Notice[] = [];
    track.advance(seconds, notices);
    for (const notice of notices) notice.entry.tell(notice);
    const { current } = track;
    return current && [current.name, Number(current.trackTime.toFixed(6))];
  };
  return { pose, track, heard, entry, advance };
}

const at = (pose: Pose, bone: string) => {
  const { tx = NaN, ty = NaN } = pose.bones.get(bone)?.matrix ?? {};
  return [tx, ty].map((value) => Number(value.toFixed(6)));
};

test('a bone stands in the turned and scaled space of its parent', () => {
  const pose = new Pose(arm);
  expect(at(pose, 'lower')).toEqual([9, 10]);
  pose.motion('wave')?.apply(1);
  pose.place();
  // A half turn now, and the length of the upper arm halved against the setup.
  expect(at(pose, 'lower')).toEqual([5, -1]);
});

test.each([
  { time: 0, rotation: 90, scaleX: 1, attachment: 'open', tint: 0xff0000, alpha: 1 },
  { time: 0.5, rotation: 135, scaleX: 1, attachment: 'open', tint: 0xbf4000, alpha: 0.75 },
  { time: 1.5, rotation: 135, scaleX: 1, attachment: 'fist', tint: 0x40bf00, alpha: 0.25 },
  { time: 5, rotation: 90, scaleX: 2, attachment: 'fist', tint: 0x00ff00, alpha: 0 },
])('an animation is between its keys at $time s', ({ time, rotation, scaleX, ...look }) => {
  const pose = new Pose(arm);
  pose.motion('wave')?.apply(time);
  expect(pose.bones.get('upper')).toMatchObject({ rotation, scaleX });
  const { attachment, tint, alpha } = pose.slots.get('hand') ?? {};
  expect({ attachment, tint, alpha: Math.round((alpha ?? 0) * 100) / 100 }).toEqual(look);
});

test('a skin lends from the default one what it lacks, never the other way round', () => {
  const pose = new Pose(arm);
  const widths = () => [...pose.slots.values()].map((slot) => pose.attachment(slot)?.width ?? null);
  const [hand, glove] = pose.slots.values();
  expect(widths()).toEqual([4, null]);
  pose.skin = 'winter';
  expect(widths()).toEqual([6, null]);
  expect(glove && pose.attachment(glove)).toEqual({});
  if (hand) hand.attachment = 'fist';
  expect(widths()).toEqual([3, null]);
});

test('events come in the order of time, each cycle ends with its completion, a long frame misses none', () => {
  const { track, heard, entry, advance } = player();
  track.set(entry('wave', true));
  advance(1);
  expect(heard).toEqual(['up', 'top']);
  expect(advance(3.5)).toEqual(['wave', 0.5]);
  expect(heard.slice(2)).toEqual(['down', 'wave.', 'up', 'top', 'down', 'wave.', 'up']);
});

test('what is queued begins at the end of the present cycle, with the time that is left', async () => {
  const { pose, track, heard, entry, advance } = player();
  const wave = entry('wave', true);
  track.set(wave);
  advance(0.5);
  track.add(entry('step'), 0);
  track.add(entry('wave'), 0.25);
  expect(advance(1)).toEqual(['wave', 1.5]);
  expect(advance(0.75)).toEqual(['step', 0.25]);
  await wave.done;
  expect(pose.bones.get('upper')?.rotation).toBe(90);
  expect(advance(0.95)).toEqual(['step', 1]);
  expect(advance(0.15)).toEqual(['wave', 0.1]);
  expect(heard).toEqual(['up', 'top', 'down', 'wave.', 'step.', 'up']);
});

test('what is queued begins at once on an empty or completed track, wound to its end by hand too', () => {
  const { track, entry, advance } = player();
  const shown = entry('wave');
  track.add(shown, 0);
  expect(track.current).toBe(shown);
  shown.timeScale = 0;
  shown.trackTime = shown.end;
  expect(shown.completed).toBe(true);
  track.add(entry('step'), 0);
  expect(advance(0.5)).toEqual(['step', 0.5]);
});

test('an animation without length completes on the next frame, a looping one once a frame', () => {
  const { track, heard, entry, advance } = player();
  const still = entry('still');
  track.set(still);
  expect(still.completed).toBe(false);
  advance(0.1);
  expect([still.completed, heard]).toEqual([true, ['still.']]);
  track.set(entry('still', true));
  advance(0.1);
  advance(0.1);
  expect(heard).toHaveLength(3);
});

test('every entry settles: the replaced, the queued that never played, and the cleared', async () => {
  const { track, entry, advance } = player();
  const [first, queued, second] = [entry('wave', true), entry('step'), entry('step')];
  track.set(first);
  track.add(queued, 0);
  track.set(second);
  await Promise.all([first.done, queued.done]);
  track.clear();
  await second.done;
  expect(advance(1)).toBeNull();
});
