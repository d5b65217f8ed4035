import { beforeAll } from 'vitest';
import { bundles } from '#engine/assets/bundles';
import { engine } from '#engine/engine';
import { scenes } from '#engine/scenes/scenes';
import { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { figure } from '#system/testing/figures';

/** The last page of the story, when everything else is restored. */
const PAGE = 48;

/** The bytes of each texture on the graphics card, and the largest sum of them at any time. */
const textures = new Map<WebGLTexture, number>();
let most = 0;

/** Counts the calls to the graphics card, so that textures are found even if they exist for less than one frame. */
function watchTextures(): void {
  const card = WebGL2RenderingContext.prototype;
  card.texImage2D = new Proxy(card.texImage2D, {
    apply(upload, gl: WebGL2RenderingContext, args: number[]) {
      Reflect.apply(upload, gl, args);
      const [, , , width = 0, height = 0] = args;
      const texture = gl.getParameter(gl.TEXTURE_BINDING_2D) as WebGLTexture | null;
      // Each pixel takes four bytes, and the smaller copies of a texture take a third more.
      if (texture) textures.set(texture, (width * height * 4 * 4) / 3);
      most = Math.max(
        most,
        [...textures.values()].reduce((sum, bytes) => sum + bytes, 0),
      );
    },
  });
  card.deleteTexture = new Proxy(card.deleteTexture, {
    apply(remove, gl, args: [WebGLTexture]) {
      Reflect.apply(remove, gl, args);
      textures.delete(args[0]);
    },
  });
}

async function restored(): Promise<Record<string, number>> {
  const { json } = await (await bundles.open('maps')).load('days', 'json');
  const looks = Object.entries(json as Record<string, readonly number[]>).map(
    ([id, days]) => [id, 1 + days.filter((day) => day < PAGE).length] as const,
  );
  return Object.fromEntries(looks.filter(([, look]) => look > 1));
}

/** Draws until the pictures for the first frame are loaded. */
async function look(): Promise<void> {
  for (let frame = 0; frame < 10; frame++) {
    await engine.step(0.1);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
}

beforeAll(async () => {
  // The page is so small that drawing takes little time, but it shows as much of the map as a phone.
  document.body.style.cssText = 'margin: 0; width: 39px; height: 84px';
  const tasks = { base: { day: PAGE, isStarted: true, ids: [] }, delivery: { id: 5, isStarted: true } };
  watchTextures();
  await openGame(storeWith({ '0:0': 'chest-1' }, { tasks, map: await restored() }));
}, 120_000);

figure('Textures while every room of page 48 is looked at', { unit: 'MB', aim: 250 }, async () => {
  const control = scenes.current.child('Canvas/map-camera-control').need(CameraControlComponent);
  const isRoom = ({ name, width }: { name: string; width: number }) =>
    width > 0 && !/^(woods|thicket|land)/.test(name);
  await look();
  most = 0;
  for (const room of control.target!.children.filter(isRoom)) {
    control.position = room.position;
    await look();
  }
  return most / 1e6;
});
