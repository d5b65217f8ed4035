import { changes } from '../drawing/changes';
import { stage } from '../drawing/stage';
import { engine } from '../engine';
import { frames } from '../frames';

const rest = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

function picture(): Uint8Array {
  const { gl, width, height } = engine.renderer!;
  const pixels = new Uint8Array(width * height * 4);
  gl.readPixels(0, 0, width, height, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
  return pixels;
}

export interface Spared {
  /** The share of the frames that are not drawn. */
  readonly share: number;
  /** How many of these would have looked different from the one before. */
  readonly wrong: number;
}

/** Plays some frames on a page of the size of a phone, and draws also those that the engine would leave out. */
export async function sparedFrames(count: number): Promise<Spared> {
  const { cssText } = document.body.style;
  document.body.style.cssText = 'margin: 0; width: 390px; height: 844px';
  await rest(100);
  let [spared, wrong] = [0, 0];
  let last: Uint8Array | null = null;
  for (let frame = -10; frame < count; frame++) {
    frames.act(1 / 30);
    await rest(0);
    frames.place();
    const isSpared = !changes.take(stage.view);
    engine.renderer!.render(stage.view);
    const next = picture();
    if (frame >= 0 && isSpared) {
      spared++;
      if (next.some((value, i) => value !== last![i])) wrong++;
    }
    last = next;
  }
  document.body.style.cssText = cssText;
  return { share: spared / count, wrong };
}
