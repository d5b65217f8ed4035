import type { Texture } from 'pixi.js';
import { MotionStreak } from '#engine/drawing/MotionStreak';
import { ParticleSystem } from '#engine/drawing/ParticleSystem';
import { Component } from '#engine/nodes/Component';

/** The root of an effect that is added to a node in advance. It is invisible until `run`. */
export abstract class VFXComponent extends Component {
  /** Whether it is drawn behind the other children of that node. */
  backLayout = false;
  /** Whether it uses the picture of that node. */
  spriteFromParent = false;

  /** Starts the effect from the beginning. */
  abstract run(): void;
  abstract setSpriteFrame(frame: Texture): void;
}

export class VFXParticleComponent extends VFXComponent {
  static override readonly requires = [ParticleSystem];

  override onLoad(): void {
    this.node.need(ParticleSystem).enabled = false;
  }

  override run(): void {
    const particles = this.node.need(ParticleSystem);
    particles.reset();
    particles.enabled = true;
  }

  override setSpriteFrame(frame: Texture): void {
    this.node.need(ParticleSystem).frame = frame;
  }
}

/**
 * Draws a ribbon behind the moving node.
 * @waiting for a ribbon behind a flying reward
 */
export class VFXMotionStreakComponent extends VFXComponent {
  static override readonly requires = [MotionStreak];

  override onLoad(): void {
    this.node.need(MotionStreak).enabled = false;
  }

  override run(): void {
    this.node.need(MotionStreak).enabled = true;
  }

  override setSpriteFrame(frame: Texture): void {
    this.node.need(MotionStreak).texture = frame;
  }
}
