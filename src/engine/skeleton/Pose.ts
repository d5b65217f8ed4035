import { Bone } from './Bone';
import { Motion } from './Motion';
import type { AttachmentJson, SkeletonJson } from './SkeletonData';
import { Slot } from './Slot';

/** The current state of a skeleton's bones and slots. Drawing is up to `Skeleton`. */
export class Pose {
  readonly bones = new Map<string, Bone>();
  readonly slots = new Map<string, Slot>();
  skin = 'default';
  readonly #motions = new Map<string, Motion>();

  constructor(readonly json: SkeletonJson) {
    for (const setup of json.bones) {
      const parent = setup.parent === undefined ? null : this.#bone(setup.parent);
      this.bones.set(setup.name, new Bone(setup, parent));
    }
    for (const setup of json.slots ?? []) this.slots.set(setup.name, new Slot(setup, this.#bone(setup.bone)));
    this.place();
  }

  /** The animation of that name, connected to the bones and slots of this pose. */
  motion(name: string): Motion | null {
    const known = this.#motions.get(name);
    if (known) return known;
    const json = Object.hasOwn(this.json.animations ?? {}, name) ? this.json.animations?.[name] : undefined;
    if (!json) return null;
    const motion = new Motion(json, this);
    this.#motions.set(name, motion);
    return motion;
  }

  reset(): void {
    for (const bone of this.bones.values()) bone.reset();
    for (const slot of this.slots.values()) slot.reset();
  }

  /** Updates the matrices after changes of the bones. */
  place(): void {
    for (const bone of this.bones.values()) bone.place();
  }

  /** The attachment that the slot shows: that of the current skin, or else of the default one. */
  attachment(slot: Slot): AttachmentJson | null {
    if (slot.attachment === null) return null;
    const { skins } = this.json;
    const own = skins?.[this.skin]?.[slot.name]?.[slot.attachment];
    return own ?? skins?.['default']?.[slot.name]?.[slot.attachment] ?? null;
  }

  #bone(name: string): Bone {
    const bone = this.bones.get(name);
    if (!bone) throw new Error(`No bone before its first use "${name}"`);
    return bone;
  }
}
