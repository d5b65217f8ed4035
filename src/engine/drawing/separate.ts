import { ImageSource, Texture } from 'pixi.js';

const copies = new WeakMap<Texture, Texture>();

/**
 * The picture on a texture of its own. Repeated out of an atlas, it would show a hair of the whole atlas wherever
 * it begins anew, and could not be drawn in one go with others.
 */
export function separate(texture: Texture): Texture {
  const known = copies.get(texture);
  if (known) return known;
  const { frame, source } = texture;
  if (frame.width === source.width && frame.height === source.height) return texture;
  const { resolution } = source;
  const [width, height] = [frame.width * resolution, frame.height * resolution];
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas
    .getContext('2d')!
    .drawImage(
      source.resource as CanvasImageSource,
      ...([frame.x * resolution, frame.y * resolution, width, height] as const),
      ...([0, 0, width, height] as const),
    );
  const { scaleMode } = source;
  const copy = new Texture({ source: new ImageSource({ resource: canvas, resolution, scaleMode }) });
  copies.set(texture, copy);
  return copy;
}
