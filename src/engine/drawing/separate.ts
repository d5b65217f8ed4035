import { ImageSource, Texture } from 'pixi.js';

/** Makes a copy of each picture once. */
function copied(copy: (texture: Texture) => Texture): (texture: Texture) => Texture {
  const copies = new WeakMap<Texture, Texture>();
  return (texture) => {
    const known = copies.get(texture) ?? copy(texture);
    copies.set(texture, known);
    return known;
  };
}

/** A canvas with the picture alone, pixel by pixel. */
function cut({ frame, source }: Texture): CanvasRenderingContext2D {
  const { resolution } = source;
  const [width, height] = [frame.width * resolution, frame.height * resolution];
  const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!;
  context.drawImage(
    source.resource as CanvasImageSource,
    ...([frame.x * resolution, frame.y * resolution, width, height] as const),
    ...([0, 0, width, height] as const),
  );
  return context;
}

/**
 * The picture on a texture of its own. Repeated out of an atlas, it would show a hair of the whole atlas wherever
 * it begins anew, and could not be drawn in one go with others.
 */
export const separate = copied((texture) => {
  const { frame, source } = texture;
  if (frame.width === source.width && frame.height === source.height) return texture;
  const { resolution, scaleMode } = source;
  return new Texture({ source: new ImageSource({ resource: cut(texture).canvas, resolution, scaleMode }) });
});

/** The picture without its colours, as bright as before: a tint can only darken them. */
export const greyed = copied((texture) => {
  const { source, orig, trim, defaultBorders } = texture;
  // Plain white and the like, which no image holds.
  if (!(source instanceof ImageSource)) return texture;
  const context = cut(texture);
  const { canvas } = context;
  context.globalCompositeOperation = 'saturation';
  context.fillRect(0, 0, canvas.width, canvas.height);
  // The step before has filled what was transparent.
  context.globalCompositeOperation = 'destination-in';
  context.drawImage(cut(texture).canvas, 0, 0);
  const { resolution, scaleMode, autoGenerateMipmaps } = source;
  return new Texture({
    source: new ImageSource({ resource: canvas, resolution, scaleMode, autoGenerateMipmaps }),
    orig,
    trim: trim ?? undefined,
    defaultBorders,
  });
});
