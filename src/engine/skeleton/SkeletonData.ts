import type { Texture } from 'pixi.js';

/** A skeleton as an asset: its bones and motions, and the pictures that its attachments name. */
export interface SkeletonData {
  readonly name: string;
  /** Replaced, never changed in place: skeletons that were built from it keep reading the former one. */
  json: SkeletonJson;
  readonly pictures: Readonly<Record<string, Texture>>;
}

/** Angles in degrees counter-clockwise, y up, colours as "rrggbb" or "rrggbbaa". */
export interface SkeletonJson {
  /** Parents stand before their children. */
  readonly bones: readonly BoneJson[];
  /** In drawing order. */
  readonly slots?: readonly SlotJson[];
  readonly events?: Readonly<Record<string, object>>;
  readonly skins?: Readonly<Record<string, SkinJson>>;
  readonly animations?: Readonly<Record<string, AnimationJson>>;
}

export interface BoneJson {
  readonly name: string;
  readonly parent?: string;
  readonly x?: number;
  readonly y?: number;
  readonly rotation?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
}

export interface SlotJson {
  readonly name: string;
  readonly bone: string;
  readonly attachment?: string | null;
  readonly color?: string;
}

/** Attachments by slot and name. */
export type SkinJson = Readonly<Record<string, Readonly<Record<string, AttachmentJson>>>>;

export interface AttachmentJson {
  /** Absent on pictures; whatever has a type is kept for its own reader and not drawn. */
  readonly type?: string;
  readonly vertices?: readonly number[];
  readonly x?: number;
  readonly y?: number;
  readonly rotation?: number;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly width?: number;
  readonly height?: number;
}

export interface AnimationJson {
  readonly bones?: Readonly<Record<string, BoneKeysJson>>;
  readonly slots?: Readonly<Record<string, SlotKeysJson>>;
  readonly events?: readonly EventKeyJson[];
  /** By skin, slot and attachment. */
  readonly deform?: Readonly<
    Record<string, Readonly<Record<string, Readonly<Record<string, readonly DeformKeyJson[]>>>>>
  >;
}

export interface BoneKeysJson {
  readonly rotate?: readonly (KeyJson & { readonly angle?: number })[];
  readonly translate?: readonly (KeyJson & { readonly x?: number; readonly y?: number })[];
  readonly scale?: readonly (KeyJson & { readonly x?: number; readonly y?: number })[];
}

export interface SlotKeysJson {
  readonly attachment?: readonly (KeyJson & { readonly name: string | null })[];
  readonly color?: readonly (KeyJson & { readonly color: string })[];
}

export interface KeyJson {
  readonly time?: number;
  /** How the value goes on to the next key; linear when absent. */
  readonly curve?: 'stepped';
}

export type EventKeyJson = KeyJson & { readonly name: string };
export type DeformKeyJson = KeyJson & { readonly offset?: number; readonly vertices?: readonly number[] };
