import { Mesh, MeshGeometry, Texture } from 'pixi.js';
import { frames } from '../frames';
import type { Vec2 } from '../geometry';
import { spreadOverWorld } from './inWorld';
import { Renderable } from './Renderable';

/** The number of past positions that form the ribbon. */
const LENGTH = 40;

/** A ribbon behind a moving node that grows thin towards its end. */
export class MotionStreak extends Renderable<Mesh<MeshGeometry>> {
  /** Seconds that a position stays part of the ribbon. */
  fade = 0.3;
  width = 30;
  #texture: Texture | null = null;
  /** Past positions, the latest first. */
  #trail: (Vec2 & { readonly time: number })[] = [];
  #time = 0;
  #endDrawing: (() => void) | null = null;

  get texture(): Texture | null {
    return this.#texture;
  }

  set texture(texture: Texture | null) {
    this.#texture = texture;
    if (this.picture) this.picture.texture = texture ?? Texture.EMPTY;
  }

  override onEnable(): void {
    this.#trail = [];
    this.#endDrawing = frames.beforeDrawing(() => this.#draw());
  }

  override onDisable(): void {
    this.#endDrawing?.();
  }

  override update(dt: number): void {
    this.#time += dt;
  }

  protected override createPicture(): Mesh<MeshGeometry> {
    const uvs = Array.from({ length: LENGTH }, (_, i) => [i / (LENGTH - 1), 0, i / (LENGTH - 1), 1]).flat();
    const quads = Array.from({ length: LENGTH - 1 }, (_, i) =>
      [0, 1, 2, 2, 1, 3].map((corner) => 2 * i + corner),
    );
    const geometry = new MeshGeometry({
      positions: new Float32Array(LENGTH * 4),
      uvs: new Float32Array(uvs),
      indices: new Uint32Array(quads.flat()),
    });
    return new Mesh({ geometry, texture: this.#texture ?? Texture.EMPTY });
  }

  protected override shape(): void {}

  #draw(): void {
    if (!this.picture) return;
    spreadOverWorld(this.picture, this.node);
    this.#trail.unshift({ ...this.node.toWorld(), time: this.#time });
    this.#trail = this.#trail.filter(({ time }, i) => i < LENGTH && this.#time - time < this.fade);
    const { positions } = this.picture.geometry;
    for (let i = 0; i < LENGTH; i++) {
      const at = this.#trail[Math.min(i, this.#trail.length - 1)]!;
      const next = this.#trail[i + 1] ?? at;
      const [x, y] = [at.x - next.x, at.y - next.y];
      const half = (this.width / 2) * (1 - (this.#time - at.time) / this.fade);
      const across = half / (Math.hypot(x, y) || Infinity);
      positions.set([at.x - y * across, at.y + x * across, at.x + y * across, at.y - x * across], i * 4);
    }
    this.picture.geometry.getBuffer('aPosition').update();
  }
}
