import { beforeAll } from 'vitest';
import type { DI } from '#core/di/DI';
import { engine } from '#engine/engine';
import { scenes } from '#engine/scenes/scenes';
import { frameRatio, showFrame } from '#engine/testing/bareFrames';
import { countObjects } from '#engine/testing/countObjects';
import { sparedFrames } from '#engine/testing/sparedFrames';
import { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import { openGame } from '#game/testing/openGame';
import { storeWith } from '#game/testing/storeWith';
import { figure } from '#system/testing/figures';

let di: DI;

/** The progress in the middle of the story, when half of the map is open. */
const progress = {
  tasks: { base: { day: 20, isStarted: true, ids: [] }, delivery: { id: 5, isStarted: true } },
};

beforeAll(async () => {
  // The page is so small that drawing takes little time, even if the processor has to do it.
  document.body.style.cssText = 'margin: 0; width: 9px; height: 19px';
  di = await openGame(storeWith({ '0:0': 'chest-1' }, progress));
  await rest();
}, 120_000);

/** Runs frames until the curtain is open and all events have been handled. */
async function rest(): Promise<void> {
  for (let frame = 0; frame < 100; frame++) await engine.step(0.1);
}

const control = () => scenes.current.child('Canvas/map-camera-control').need(CameraControlComponent);

/** The position of the middle of the house. */
const HOUSE = { x: 9500, y: -5000 };

for (const [name, zoom] of [
  ['nearby', 50],
  ['from far away', 0],
] as const)
  figure(`A frame of the map that is panned, ${name}`, { unit: '× bare PixiJS', aim: 1.25 }, () => {
    const camera = control();
    Object.assign(camera, { zoom, position: HOUSE });
    showFrame();
    let step = 1;
    return frameRatio({
      ours: () => {
        camera.position = { x: HOUSE.x + (step = -step), y: HOUSE.y };
      },
      theirs: (pictures) => {
        pictures.x = step = -step;
      },
    });
  });

figure('Frames of the house at rest that are drawn', { unit: '%', aim: 50 }, async () => {
  const { share, wrong } = await sparedFrames(200);
  if (wrong > 0) throw new Error(`Frames that are left out though they differ: ${wrong}`);
  return 100 * (1 - share);
});

figure(
  'Objects that ten ways to the board and back leave behind',
  { unit: 'objects', aim: 500 },
  async () => {
    const actions = di.create('ActionManager');
    const visit = async (times: number) => {
      for (let i = 0; i < 2 * times; i++) {
        engine.manual = false;
        await actions.run(i % 2 ? 'LoadMainScene' : 'LoadMergeScene');
        await rest();
      }
      return countObjects();
    };
    // The difference leaves out objects that are created only once.
    const before = await visit(2);
    return (await visit(10)) - before;
  },
);
