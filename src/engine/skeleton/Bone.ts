import type { BoneJson } from './SkeletonData';

const DEGREE = Math.PI / 180;

/** The current state of a bone: its own values, and the matrix from its coordinates to the skeleton's. */
export class Bone {
  x = 0;
  y = 0;
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  readonly matrix = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 };

  constructor(
    readonly setup: BoneJson,
    readonly parent: Bone | null,
  ) {
    this.reset();
  }

  reset(): void {
    const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = this.setup;
    Object.assign(this, { x, y, rotation, scaleX, scaleY });
  }

  /** The parent's matrix must be up to date. */
  place(): void {
    const cos = Math.cos(this.rotation * DEGREE);
    const sin = Math.sin(this.rotation * DEGREE);
    const own = this.matrix;
    own.a = cos * this.scaleX;
    own.b = sin * this.scaleX;
    own.c = -sin * this.scaleY;
    own.d = cos * this.scaleY;
    own.tx = this.x;
    own.ty = this.y;
    if (!this.parent) return;
    const { a, b, c, d, tx, ty } = this.parent.matrix;
    const { a: ownA, b: ownB, c: ownC, d: ownD } = own;
    own.a = a * ownA + c * ownB;
    own.b = b * ownA + d * ownB;
    own.c = a * ownC + c * ownD;
    own.d = b * ownC + d * ownD;
    own.tx = a * this.x + c * this.y + tx;
    own.ty = b * this.x + d * this.y + ty;
  }
}
