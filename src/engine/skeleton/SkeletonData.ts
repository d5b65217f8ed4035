import type { Texture } from 'pixi.js';

/** A skeleton as an asset: its description, and the pictures of its attachments by name. */
export interface SkeletonData {
  readonly name: string;
  /** It may be replaced but not changed: skeletons that were built from it still read it. */
  json: SkeletonJson;
  readonly pictures: Readonly<Record<string, Texture>>;
}

/** Angles are in degrees counter-clockwise, y points up, colours are "rrggbb" or "rrggbbaa". */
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
  /** Pictures have none. Attachments with a type are not drawn. */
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
  /** "stepped": the value stays until the next key. Otherwise it changes linearly. */
  readonly curve?: 'stepped';
}

export type EventKeyJson = KeyJson & { readonly name: string };
export type DeformKeyJson = KeyJson & { readonly offset?: number; readonly vertices?: readonly number[] };
