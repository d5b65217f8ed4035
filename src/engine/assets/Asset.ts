import type { Texture } from 'pixi.js';
import type { AudioClip } from '../audio/AudioClip';
import type { Clip } from '../clip/Clip';
import type { Material } from '../drawing/Material';
import type { Prefab } from '../scenes/prefabs';
import type { SkeletonData } from '../skeleton/SkeletonData';

export interface JsonAsset {
  readonly name: string;
  readonly json: unknown;
}

/** Pictures that are shown one after another. */
export interface Atlas {
  readonly name: string;
  readonly frames: readonly Texture[];
}

/** The kinds of assets. Several assets of different kinds may have the same path. */
export interface AssetKinds {
  texture: Texture;
  atlas: Atlas;
  audio: AudioClip;
  json: JsonAsset;
  clip: Clip;
  skeleton: SkeletonData;
  material: Material;
  prefab: Prefab;
}

export type AssetKind = keyof AssetKinds;
export type Asset = AssetKinds[AssetKind];
