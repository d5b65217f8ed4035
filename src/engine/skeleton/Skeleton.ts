import { Container, Matrix, Sprite, type Texture } from 'pixi.js';
import { Renderable } from '../drawing/Renderable';
import type { Vec2 } from '../geometry';
import { Listeners } from '../nodes/Listeners';
import { Entry, type Notice } from './Entry';
import { Pose } from './Pose';
import type { AttachmentJson, SkeletonData } from './SkeletonData';
import type { Slot } from './Slot';
import { Track } from './Track';

/** A figure of pictures on bones. Animations play on tracks; where two change the same thing, the higher track wins. */
export class Skeleton extends Renderable {
  /** The defaults are applied when the skeleton is built, so they must be set before `data`. */
  defaultSkin = 'default';
  defaultAnimation = '';
  /** Whether the default animation loops. */
  loop = true;
  /** The speed of all animations; 0 pauses them. */
  timeScale = 1;

  #data: SkeletonData | null = null;
  #isBuilt = false;
  #pose: Pose | null = null;
  /** In drawing order. */
  #parts: readonly { readonly slot: Slot; readonly sprite: Sprite }[] = [];
  readonly #tracks: Track[] = [];
  readonly #listeners = new Listeners();

  get data(): SkeletonData | null {
    return this.#data;
  }

  set data(data: SkeletonData | null) {
    this.#data = data;
    if (this.#isBuilt) this.build();
  }

  override onLoad(): void {
    this.#ready();
  }

  /** Builds the figure from `data`, with its default skin and animation. Called when the figure is first needed. */
  protected build(): void {
    this.#dropTracks();
    this.#pose = this.#data && new Pose(this.#data.json);
    for (const { sprite } of this.#parts) sprite.destroy();
    this.#parts = [...(this.#pose?.slots.values() ?? [])].map((slot) => ({
      slot,
      sprite: new Sprite({ anchor: 0.5 }),
    }));
    for (const { sprite } of this.#parts) this.picture?.addChild(sprite);
    this.setSkin(this.defaultSkin);
    if (this.defaultAnimation) this.setAnimation(0, this.defaultAnimation, this.loop);
  }

  /** Attachments that the skin does not have are taken from the skin "default". An unknown name changes nothing. */
  setSkin(name: string): void {
    const pose = this.#ready();
    if (pose && Object.hasOwn(pose.json.skins ?? {}, name)) pose.skin = name;
    this.#show();
  }

  /** Replaces what plays on the track and shows the first pose at once. Returns null if the name is unknown. */
  setAnimation(track: number, name: string, loop = false): Entry | null {
    const entry = this.#entry(name, loop);
    if (!entry) return null;
    this.#track(track).set(entry);
    this.#show();
    return entry;
  }

  /**
   * Adds an animation to the track's queue. It begins `delay` seconds after the current cycle of the one before it,
   * even if that loops, or at once on an empty track.
   */
  addAnimation(track: number, name: string, loop = false, delay = 0): Entry | null {
    const entry = this.#entry(name, loop);
    if (!entry) return null;
    this.#track(track).add(entry, delay);
    this.#show();
    return entry;
  }

  current(track: number): Entry | null {
    this.#ready();
    return this.#tracks[track]?.current ?? null;
  }

  /** The current animations of all tracks. */
  get playing(): readonly Entry[] {
    return this.#tracks.flatMap(({ current }) => current ?? []);
  }

  /** Stops the animations of the track. The figure keeps its current pose. */
  clearTrack(track: number): void {
    this.#ready();
    this.#tracks[track]?.clear();
  }

  clearTracks(): void {
    this.#ready();
    this.#dropTracks();
  }

  /** Resets the figure to the setup pose, then applies the animations that still play. */
  setToSetupPose(): void {
    this.#ready()?.reset();
    this.#show();
  }

  /** The position of the slot's bone, in the node's coordinates. */
  slotPosition(slot: string): Vec2 | null {
    const bone = this.#ready()?.slots.get(slot)?.bone;
    return bone ? { x: bone.matrix.tx, y: bone.matrix.ty } : null;
  }

  /** Calls `fn` at the end of each cycle of any entry. */
  on(event: 'complete', fn: (entry: Entry) => unknown, owner?: object): void {
    this.#listeners.add(event, fn, owner, false);
  }

  off(event: 'complete', fn?: (entry: Entry) => unknown, owner?: object): void {
    this.#listeners.remove(event, fn, owner);
  }

  override update(dt: number): void {
    if (this.timeScale <= 0 || this.#tracks.every((track) => track.isResting)) return;
    const notices: Notice[] = [];
    for (const track of this.#tracks) track.advance(dt * this.timeScale, notices);
    this.#show();
    for (const notice of notices) {
      if (!this.isValid) return;
      notice.entry.tell(notice);
      if (notice.event === undefined) this.#listeners.emit('complete', notice.entry);
    }
  }

  protected override createPicture(): Container {
    return new Container();
  }

  /** The figure does not depend on the node's size. */
  protected override shape(): void {}

  protected override onRelease(): void {
    this.#dropTracks();
    super.onRelease();
  }

  #ready(): Pose | null {
    if (!this.isValid) return null;
    if (!this.#isBuilt) {
      // Set before the call, since `build` uses methods that would call it again.
      this.#isBuilt = true;
      this.build();
    }
    return this.#pose;
  }

  #entry(name: string, loop: boolean): Entry | null {
    const motion = this.#ready()?.motion(name);
    return motion ? new Entry({ name, loop, motion, onSeek: () => this.#show() }) : null;
  }

  #track(index: number): Track {
    while (this.#tracks.length <= index) this.#tracks.push(new Track());
    return this.#tracks[index]!;
  }

  #dropTracks(): void {
    for (const track of this.#tracks) track.clear();
  }

  #show(): void {
    const pose = this.#pose;
    if (!pose || !this.isValid) return;
    for (const { current } of this.#tracks) current?.motion.apply(current.trackTime);
    pose.place();
    for (const { slot, sprite } of this.#parts) {
      const attachment = pose.attachment(slot);
      const texture = attachment && !attachment.type && this.#data?.pictures[slot.attachment ?? ''];
      sprite.visible = Boolean(texture);
      if (attachment && texture) place(sprite, slot, attachment, texture);
    }
  }
}

const local = new Matrix();
const bone = new Matrix();

function place(sprite: Sprite, slot: Slot, attachment: AttachmentJson, texture: Texture): void {
  const { width: ownWidth, height: ownHeight } = texture.orig;
  const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = attachment;
  const { width = ownWidth, height = ownHeight } = attachment;
  sprite.texture = texture;
  sprite.tint = slot.tint;
  sprite.alpha = slot.alpha;
  // Bitmaps have y pointing down.
  local.identity().scale((scaleX * width) / ownWidth, (-scaleY * height) / ownHeight);
  local.rotate((rotation * Math.PI) / 180).translate(x, y);
  const { a, b, c, d, tx, ty } = slot.bone.matrix;
  sprite.setFromMatrix(local.prepend(bone.set(a, b, c, d, tx, ty)));
}
