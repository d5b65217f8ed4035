import { ImageSource, Texture } from 'pixi.js';
import { SheetSource } from '../assets/SheetSource';
import { changes } from './changes';

/** Caches the copies, so that each texture is copied once. */
function copied(copy: (texture: Texture) => Texture): (texture: Texture) => Texture {
  const copies = new WeakMap<Texture, Texture>();
  return (texture) => {
    const known = copies.get(texture) ?? copy(texture);
    copies.set(texture, known);
    return known;
  };
}

/** Copies a texture's part of its atlas to a canvas of its own. */
function cut({ frame, source }: Texture): CanvasRenderingContext2D {
  const { resolution } = source;
  const [width, height] = [frame.width * resolution, frame.height * resolution];
  const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
  // The picture of the atlas may not be loaded yet.
  if (source.resource)
    context.drawImage(
      source.resource as CanvasImageSource,
      ...([frame.x * resolution, frame.y * resolution, width, height] as const),
      ...([0, 0, width, height] as const),
    );
  return context;
}

/** A source of its own for a changed copy of a texture. It is made again when the picture of the atlas is loaded. */
function sourceOf(
  { source }: Texture,
  make: () => HTMLCanvasElement,
  autoGenerateMipmaps = false,
): ImageSource {
  const { resolution, scaleMode } = source;
  const copy = new ImageSource({ resource: make(), resolution, scaleMode, autoGenerateMipmaps });
  if (source instanceof SheetSource && !source.hasCome)
    void source.demand().then(() => {
      copy.resource = make();
      copy.update();
      changes.note();
    });
  return copy;
}

/**
 * The same picture on a source of its own. Tiled sprites need it: repeated out of an atlas, a picture shows
 * neighbouring pixels at its seams, and cannot be batched with others.
 */
export const separate = copied((texture) => {
  const { frame, source } = texture;
  if (frame.width === source.width && frame.height === source.height) return texture;
  return new Texture({ source: sourceOf(texture, () => cut(texture).canvas) });
});

function inGrey(texture: Texture): HTMLCanvasElement {
  const context = cut(texture);
  const { canvas } = context;
  context.globalCompositeOperation = 'saturation';
  context.fillRect(0, 0, canvas.width, canvas.height);
  // The saturation step has also filled the transparent pixels.
  context.globalCompositeOperation = 'destination-in';
  context.drawImage(cut(texture).canvas, 0, 0);
  return canvas;
}

/** The same picture in shades of grey. A tint cannot do that, as it only darkens. */
export const greyed = copied((texture) => {
  const { source, orig, trim, defaultBorders } = texture;
  // Built-in textures such as `Texture.WHITE` have no image.
  if (!(source instanceof ImageSource)) return texture;
  return new Texture({
    source: sourceOf(texture, () => inGrey(texture), source.autoGenerateMipmaps),
    orig,
    trim: trim ?? undefined,
    defaultBorders,
  });
});
