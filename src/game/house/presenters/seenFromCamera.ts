import { Camera } from '#engine/drawing/Camera';
import { scenes } from '#engine/scenes/scenes';
import { currentPresenter } from '#game/kit/presenters/currentPresenter';
import type { WaveOrigin } from '../motions/LayerMaterialStateHandler';

/**
 * The position of an object on the map, relative to the middle of the screen. It is the middle itself if the object is
 * missing.
 */
export function seenFromCamera(objectKey: string): WaveOrigin {
  const camera = scenes.find('Canvas/map-camera-control')?.getComponent(Camera);
  if (!camera) return { offset: { x: 0, y: 0 }, scale: 1 };
  const object = currentPresenter('MapObject')?.get(objectKey) ?? camera.node;
  return { offset: object.placeIn(camera.node), scale: camera.zoomRatio };
}
