import { expect, test, vi } from 'vitest';
import { bundles } from './bundles';

/** An atlas page of 60 by 20 pixels at one and a half pixels a unit. */
const SHEET = {
  meta: { image: 'pictures.webp', scale: 1.5, size: { w: 60, h: 20 } },
  frames: {
    panel: { frame: { x: 0, y: 0, w: 30, h: 15 }, borders: { left: 4, top: 3, right: 4, bottom: 3 } },
    'puff/00': { frame: { x: 30, y: 0, w: 15, h: 15 } },
    'puff/01': { frame: { x: 45, y: 0, w: 15, h: 15 } },
  },
};
const texture = 'ui/1a2b/documents.json#panels/pictures.json';
const MANIFEST = {
  ui: { panel: { texture }, puff: { atlas: texture }, 'puff/00': { texture }, 'puff/01': { texture } },
};

test('pictures of one atlas come with one fetch, in design units, with their borders', async () => {
  const canvas = new OffscreenCanvas(60, 20);
  canvas.getContext('2d');
  const page = await canvas.convertToBlob({ type: 'image/webp' });
  const answers: Record<string, () => Response> = {
    '/assets/manifest.json': () => Response.json(MANIFEST),
    '/assets/ui/1a2b/documents.json': () => Response.json({ 'panels/pictures.json': SHEET }),
    '/assets/ui/1a2b/panels/pictures.webp': () => new Response(page),
  };
  const fetched = vi.fn(async (address: string) => answers[address]!());
  vi.stubGlobal('fetch', fetched);

  const ui = await bundles.open('ui');
  await ui.loadDir('');
  vi.unstubAllGlobals();
  expect(fetched).toHaveBeenCalledTimes(3);

  const panel = ui.get('panel', 'texture');
  expect(panel).toMatchObject({ width: 20, height: 10, defaultBorders: { left: 4, top: 3 } });
  expect(ui.get('puff', 'atlas')?.frames.map((frame) => frame.frame.x)).toEqual([20, 30]);
});
