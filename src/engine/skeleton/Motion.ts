import type { Bone } from './Bone';
import { keyAt, valueAt } from './keys';
import type { Pose } from './Pose';
import type { AnimationJson, BoneKeysJson, EventKeyJson, KeyJson, SlotKeysJson } from './SkeletonData';
import { channels, type Slot } from './Slot';

/** Sets one property of a bone or slot to its value at a time. */
type Timeline = (time: number) => void;

/** An animation of a skeleton, connected to the bones and slots that it changes. */
export class Motion {
  readonly duration: number;
  readonly events: readonly EventKeyJson[];
  readonly #timelines: Timeline[] = [];

  constructor({ bones = {}, slots = {}, events = [], deform = {} }: AnimationJson, pose: Pose) {
    for (const [name, keys] of Object.entries(bones)) {
      const bone = pose.bones.get(name);
      if (bone) this.#timelines.push(...boneTimelines(bone, keys));
    }
    for (const [name, keys] of Object.entries(slots)) {
      const slot = pose.slots.get(name);
      if (slot) this.#timelines.push(...slotTimelines(slot, keys));
    }
    this.events = events;
    this.duration = lastTime([bones, slots, events, deform]);
  }

  apply(time: number): void {
    for (const timeline of this.#timelines) timeline(time);
  }

  /** Resets the properties that this animation changes to the setup pose. */
  reset(): void {
    // At a time before all keys, every property has its value of the setup pose.
    this.apply(-Infinity);
  }
}

function* boneTimelines(bone: Bone, { rotate, translate, scale }: BoneKeysJson): Generator<Timeline> {
  const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = bone.setup;
  if (rotate)
    yield (time) => void (bone.rotation = rotation + valueAt(rotate, time, (key) => key.angle ?? 0, 0));
  if (translate)
    yield (time) => {
      bone.x = x + valueAt(translate, time, (key) => key.x ?? 0, 0);
      bone.y = y + valueAt(translate, time, (key) => key.y ?? 0, 0);
    };
  if (scale)
    yield (time) => {
      bone.scaleX = scaleX * valueAt(scale, time, (key) => key.x ?? 1, 1);
      bone.scaleY = scaleY * valueAt(scale, time, (key) => key.y ?? 1, 1);
    };
}

function* slotTimelines(slot: Slot, { attachment, color }: SlotKeysJson): Generator<Timeline> {
  if (attachment)
    yield (time) => {
      const key = keyAt(attachment, time);
      if (key) slot.attachment = key.name;
      else slot.resetAttachment();
    };
  if (color) {
    const keys = color.map((key) => ({ ...key, channels: channels(key.color) }));
    const [red, green, blue, alpha] = channels(slot.setup.color ?? 'ffffff');
    yield (time) =>
      slot.setColor(
        valueAt(keys, time, (key) => key.channels[0], red),
        valueAt(keys, time, (key) => key.channels[1], green),
        valueAt(keys, time, (key) => key.channels[2], blue),
        valueAt(keys, time, (key) => key.channels[3], alpha),
      );
  }
}

/** The latest time of all keys in a nested structure. */
function lastTime(keys: object): number {
  const { time } = keys as KeyJson;
  if (typeof time === 'number') return time;
  return Object.values(keys).reduce(
    (last: number, below: unknown) =>
      typeof below === 'object' && below ? Math.max(last, lastTime(below)) : last,
    0,
  );
}
