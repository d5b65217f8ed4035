import { ORIGIN, type Vec2 } from '#engine/geometry';
import type { Entry } from '#engine/skeleton/Entry';
import { Skeleton } from '#engine/skeleton/Skeleton';
import type { SkeletonJson } from '#engine/skeleton/SkeletonData';
import type { PolygonMaskComponent } from './PolygonMaskComponent';

/**
 * Copies the clipping outline of its skeleton to a mask, which can also clip other nodes.
 * @waiting for a skeleton that is seen through a frame
 */
export class ClippedSkeletonComponent extends Skeleton {
  /** Whether animations change the outline. Otherwise the mask keeps its own one. */
  dynamicClipping = false;
  #mask: PolygonMaskComponent | null = null;

  get mask(): PolygonMaskComponent | null {
    return this.#mask;
  }

  set mask(mask: PolygonMaskComponent | null) {
    this.#mask = mask;
    this.#clip();
  }

  protected override build(): void {
    super.build();
    this.#clip(this.defaultAnimation);
  }

  override setAnimation(track: number, name: string, loop?: boolean): Entry | null {
    this.#clip(name);
    return super.setAnimation(track, name, loop);
  }

  override addAnimation(track: number, name: string, loop?: boolean, delay?: number): Entry | null {
    this.#clip(name);
    return super.addAnimation(track, name, loop, delay);
  }

  #clip(animation = ''): void {
    const outline = this.data && findOutline(this.data.json, this.defaultSkin, animation);
    const mask = this.#mask;
    if (!mask || !outline || !this.dynamicClipping) return;
    const bone = this.slotPosition(outline.slot) ?? ORIGIN;
    mask.points = outline.points.map(({ x, y }) =>
      this.node.placeIn(mask.node, { x: x + bone.x, y: y + bone.y }),
    );
  }
}

/** Returns the first outline of a skin. An animation replaces it only once, at its beginning. */
function findOutline(
  { skins, animations }: SkeletonJson,
  skin: string,
  animation: string,
): { slot: string; points: Vec2[] } | null {
  for (const [slot, attachments] of Object.entries(skins?.[skin] ?? {}))
    for (const [name, { type, vertices = [] }] of Object.entries(attachments)) {
      if (type !== 'clipping') continue;
      const keys = animations?.[animation]?.deform?.[skin]?.[slot]?.[name] ?? [];
      const { offset = 0, vertices: moves = [] } = keys.find((key) => key.vertices) ?? {};
      const moved = vertices.map((value, i) => value + (moves[i - offset] ?? 0));
      const points = moved.flatMap((x, i) => (i % 2 === 0 ? [{ x, y: moved[i + 1] ?? 0 }] : []));
      return { slot, points };
    }
  return null;
}
