import { Container, NineSliceSprite, Sprite, Text, TilingSprite } from 'pixi.js';
import { ratioOf } from '#system/testing/figures';
import { stage } from '../drawing/stage';
import { engine } from '../engine';
import { frames } from '../frames';
import { NodeView } from '../nodes/NodeView';

/** Runs and draws a frame in one go. */
export function showFrame(): void {
  frames.act(1 / 60);
  frames.place();
  engine.renderer!.render(stage.view);
}

/** Returns a plain PixiJS copy of what a container draws itself, without its children. */
function copyOf(view: Container): Container | null {
  if (view instanceof NodeView) return view.quad && new Sprite({ texture: view.quad.texture, anchor: 0.5 });
  if (view instanceof Sprite) return new Sprite({ texture: view.texture, anchor: 0.5 });
  if (view instanceof Text) return new Text({ text: view.text, style: view.style });
  if (!(view instanceof NineSliceSprite || view instanceof TilingSprite)) return null;
  const { texture, anchor, width, height } = view;
  if (view instanceof TilingSprite) return new TilingSprite({ texture, anchor, width, height });
  const { leftWidth, rightWidth, topHeight, bottomHeight } = view;
  const borders = { leftWidth, rightWidth, topHeight, bottomHeight };
  return new NineSliceSprite({ texture, anchor, width, height, ...borders });
}

/** Returns copies of all pictures below a container in one list, each at its place. */
function copiesOf(view: Container): Container[] {
  if (!view.visible || !view.renderable) return [];
  const copy = copyOf(view);
  copy?.setFromMatrix(view.worldTransform);
  return [...(copy ? [copy] : []), ...view.children.flatMap(copiesOf)];
}

export interface Moves {
  /** Moves something in the game before each frame. */
  readonly ours?: () => void;
  /** Moves the same in the copied pictures, which are in one list. */
  readonly theirs: (pictures: Container) => void;
}

/** The time for a frame of the game, divided by that for the same pictures in PixiJS alone. */
export function frameRatio({ ours, theirs }: Moves): Promise<number> {
  const pictures = new Container({ children: copiesOf(stage.view) });
  const renderer = engine.renderer!;
  const { gl } = renderer;
  const pixel = new Uint8Array(4);
  /** Waits until all is drawn. */
  const finish = () => gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel);
  return ratioOf(
    () => {
      ours?.();
      showFrame();
      finish();
    },
    () => {
      theirs(pictures);
      renderer.render(pictures);
      finish();
    },
  );
}
