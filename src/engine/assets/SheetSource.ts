import {
  extensions,
  ExtensionType,
  type GLTextureUploader,
  glUploadImageResource,
  ImageSource,
  type TextureSource,
} from 'pixi.js';
import { time } from '#system/time';

const METHOD = 'sheet';

/** Milliseconds for which a picture waits unpacked to be drawn. */
const PATIENCE = 10_000;

async function load(file: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = URL.createObjectURL(file);
  try {
    await new Promise((resolve, reject) => Object.assign(image, { onload: resolve, onerror: reject }));
  } finally {
    URL.revokeObjectURL(image.src);
  }
  return image;
}

/**
 * The picture of an atlas, which is unpacked only until the graphics card has it. The page keeps the packed file, from
 * which the browser unpacks it at once when the card asks again: after a minute without it, or when it lost its memory.
 */
export class SheetSource extends ImageSource {
  readonly #packed: HTMLImageElement;
  readonly #unpacked: ImageBitmap;

  static async open(file: Blob): Promise<SheetSource> {
    // Unpacked beside the game, not between two of its frames.
    const [packed, unpacked] = await Promise.all([load(file), createImageBitmap(file)]);
    return new SheetSource(packed, unpacked);
  }

  private constructor(packed: HTMLImageElement, unpacked: ImageBitmap) {
    // Items are drawn at many sizes, from a board cell to a small order card.
    super({ resource: unpacked, autoGenerateMipmaps: true });
    this.uploadMethodId = METHOD;
    this.#packed = packed;
    this.#unpacked = unpacked;
    time.timeout(() => this.pack(), PATIENCE);
  }

  pack(): void {
    this.resource = this.#packed;
    this.#unpacked.close();
  }
}

const uploader: GLTextureUploader = {
  id: METHOD,
  upload(source: TextureSource, ...place) {
    glUploadImageResource.upload(source, ...place);
    (source as SheetSource).pack();
  },
};
extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: METHOD, ref: uploader });
