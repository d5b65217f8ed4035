import { Container, Sprite, Texture } from 'pixi.js';
import { random } from '#system/random';
import { frames } from '../frames';
import type { Vec2 } from '../geometry';
import { spreadOverWorld } from './inWorld';
import { Renderable } from './Renderable';

interface Particle {
  readonly sprite: Sprite;
  /** World position where it was emitted, and the direction in which it moves from there. */
  readonly center: Vec2;
  readonly direction: Vec2;
  /** The node's world scale when it was emitted. */
  readonly scale: number;
  age: number;
}

/**
 * Emits particles that move from `startRadius` to `endRadius` around the place where they were emitted, even if the
 * node has moved on. Changed settings also apply to particles that exist already.
 */
export class ParticleSystem extends Renderable {
  frame: Texture | null = null;
  /** The maximum number of particles at a time. */
  total = 50;
  /** Particles a second. */
  emissionRate = 20;
  /** Seconds that a particle lives. */
  life = 1;
  startSize = 20;
  endSize = 20;
  /** Distance from the place of emission. */
  startRadius = 0;
  endRadius = 100;
  /** The largest random distance from the node at which they are emitted, per axis. */
  posVar: Vec2 = { x: 0, y: 0 };
  /** Seconds after which it stops emitting. */
  duration = Infinity;
  /** Destroys the node when the last particle is gone. */
  removeWhenDone = false;

  readonly #particles: Particle[] = [];
  #time = 0;
  #due = 0;
  #endDrawing: (() => void) | null = null;

  /** Removes all particles and restarts. */
  reset(): void {
    for (const { sprite } of this.#particles.splice(0)) sprite.destroy();
    this.#time = this.#due = 0;
  }

  override onEnable(): void {
    // Runs after everything that may still move the node in this frame.
    this.#endDrawing = frames.beforeDrawing(() => this.#draw());
  }

  override onDisable(): void {
    this.#endDrawing?.();
  }

  override update(dt: number): void {
    for (const particle of this.#particles) particle.age += dt;
    while (this.#particles[0] && this.#particles[0].age >= this.life)
      this.#particles.shift()?.sprite.destroy();

    const emitting = Math.min(dt, this.duration - this.#time);
    this.#time += dt;
    if (emitting > 0) this.#due += emitting * this.emissionRate;
    for (; this.#due >= 1; this.#due--) if (this.#particles.length < this.total) this.#emit();
    if (this.removeWhenDone && this.#time >= this.duration && !this.#particles.length) this.node.destroy();
  }

  protected override createPicture(): Container {
    return new Container();
  }

  protected override shape(): void {}

  protected override onRelease(): void {
    this.#particles.length = 0;
    super.onRelease();
  }

  #emit(): void {
    const spread = (reach: number) => (random() * 2 - 1) * reach;
    const angle = random() * 2 * Math.PI;
    const { x, y } = this.node.worldScale();
    const sprite = new Sprite({ texture: Texture.EMPTY, anchor: 0.5 });
    this.picture?.addChild(sprite);
    this.#particles.push({
      sprite,
      center: this.node.toWorld({ x: spread(this.posVar.x), y: spread(this.posVar.y) }),
      direction: { x: Math.cos(angle), y: Math.sin(angle) },
      scale: Math.max(Math.abs(x), Math.abs(y)),
      age: 0,
    });
  }

  #draw(): void {
    if (!this.picture || !this.#particles.length) return;
    spreadOverWorld(this.picture, this.node);
    const texture = this.frame ?? Texture.EMPTY;
    for (const { sprite, center, direction, scale, age } of this.#particles) {
      const share = Math.min(1, age / this.life);
      const radius = (this.startRadius + (this.endRadius - this.startRadius) * share) * scale;
      const size = (this.startSize + (this.endSize - this.startSize) * share) * scale;
      const fit = size / Math.max(texture.width, texture.height);
      sprite.texture = texture;
      sprite.position.set(center.x + direction.x * radius, center.y + direction.y * radius);
      // Bitmaps have y pointing down.
      sprite.scale.set(fit, -fit);
      // Opaque for most of its life, then it fades out.
      sprite.alpha = 1 - share ** 3;
    }
  }
}
