import { Container, Sprite, Texture } from 'pixi.js';
import { random } from '#system/random';
import { frames } from '../frames';
import type { Vec2 } from '../geometry';
import { Renderable } from './Renderable';
import { spreadOverWorld } from './inWorld';

interface Particle {
  readonly sprite: Sprite;
  /** Where it was emitted, in the world, and which way it goes from there. */
  readonly center: Vec2;
  readonly direction: Vec2;
  /** World units for each unit of the node at that time. */
  readonly scale: number;
  age: number;
}

/**
 * Sends out particles that go from one distance to another around the place where they were emitted. They stay
 * there while the node flies on. All settings may change at any time and hold for the particles under way too.
 */
export class ParticleSystem extends Renderable {
  frame: Texture | null = null;
  /** The most there are at a time. */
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
  /** How far from the node's place they may be emitted. */
  posVar: Vec2 = { x: 0, y: 0 };
  /** Seconds that it sends out particles. */
  duration = Infinity;
  /** Destroys the node when the last particle is gone. */
  removeWhenDone = false;

  readonly #particles: Particle[] = [];
  #time = 0;
  #due = 0;
  #endDrawing: (() => void) | null = null;

  /** Starts from the beginning, without particles. */
  reset(): void {
    for (const { sprite } of this.#particles.splice(0)) sprite.destroy();
    this.#time = this.#due = 0;
  }

  override onEnable(): void {
    // After all that may still move the node in this frame.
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
      // Bitmaps run downwards.
      sprite.scale.set(fit, -fit);
      // Full for most of the way, so that it does not vanish at a stroke.
      sprite.alpha = 1 - share ** 3;
    }
  }
}
