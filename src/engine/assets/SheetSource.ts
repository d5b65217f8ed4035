import {
  extensions,
  ExtensionType,
  type GLTextureUploader,
  glUploadImageResource,
  ImageSource,
  type TextureSource,
} from 'pixi.js';
import { time } from '#system/time';
import { changes } from '../drawing/changes';
import type { Size } from '../geometry';
import { Shared } from './Shared';

const METHOD = 'sheet';

/** Milliseconds for which a decoded picture is kept although nothing draws it. */
const PATIENCE = 10_000;
/** Milliseconds between two attempts to load a picture that should be visible. */
const PAUSE = 10_000;

async function open(file: Blob): Promise<HTMLImageElement> {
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
 * The picture of an atlas. Drawing it before it is loaded shows nothing, and starts the download.
 *
 * The decoded picture is kept only until it is on the graphics card. The page keeps the compressed file, so that the
 * picture can return to the card at once. It may have been removed after a minute without use, to save memory
 * (`spareCard`), or because the card has lost its memory.
 */
export class SheetSource extends ImageSource {
  readonly #download: () => Promise<Blob>;
  readonly #loading = new Shared<void>();
  #packed: HTMLImageElement | null = null;
  #unpacked: ImageBitmap | null = null;

  constructor({ width, height }: Size, download: () => Promise<Blob>) {
    // Items are drawn at many sizes, from a board cell to a small order card.
    super({ width, height, autoGenerateMipmaps: true });
    this.uploadMethodId = METHOD;
    this.#download = download;
  }

  get hasCome(): boolean {
    return this.#packed !== null;
  }

  /** Resolves when the picture is loaded. */
  load(): Promise<void> {
    return this.#loading.get('', async () => {
      const file = await this.#download();
      // The browser decodes the picture in the background, so that no frame has to wait for it.
      [this.#packed, this.#unpacked] = await Promise.all([open(file), createImageBitmap(file)]);
      this.resource = this.#unpacked;
      time.timeout(() => this.pack(), PATIENCE);
      this.update();
      changes.note();
    });
  }

  /** Like `load`, but tries again until it succeeds. */
  async demand(): Promise<void> {
    try {
      await this.load();
    } catch (error) {
      console.warn('A picture comes later:', error);
      await new Promise<void>((resolve) => time.timeout(resolve, PAUSE));
      await this.demand();
    }
  }

  pack(): void {
    if (this.#packed) this.resource = this.#packed;
    this.#unpacked?.close();
  }

  override unload(): void {
    sheetsOnCard.delete(this);
    super.unload();
  }
}

/** The pictures that are on the graphics card. */
export const sheetsOnCard = new Set<SheetSource>();

const uploader: GLTextureUploader = {
  id: METHOD,
  upload(source: TextureSource, texture, gl, ...place) {
    const sheet = source as SheetSource;
    if (sheet.hasCome) {
      glUploadImageResource.upload(sheet, texture, gl, ...place);
      sheet.pack();
      sheetsOnCard.add(sheet);
      return;
    }
    const { target, internalFormat, format, type } = texture;
    gl.texImage2D(target, 0, internalFormat, 1, 1, 0, format, type, null);
    Object.assign(texture, { width: 1, height: 1 });
    void sheet.demand();
  },
};
extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: METHOD, ref: uploader });
