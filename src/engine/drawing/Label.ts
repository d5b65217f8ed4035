import { CanvasTextMetrics, Text } from 'pixi.js';
import { backlog } from '../layout/Backlog';
import { watchFields } from '../nodes/watchFields';
import { screen } from '../screen';
import { fitText, type TextRules } from './fitText';
import { capitalHeight, textWidth } from './measureText';
import { Renderable } from './Renderable';
import { currentTypeface } from './typeface';

export type HorizontalAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'center' | 'bottom';

export interface Outline {
  color: number;
  /** How far it reaches beyond the letters. */
  width: number;
}

/** The share of the free space that lies before the text. */
const BEFORE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 } as const;

/**
 * The factor by which letters need more pixels because nodes or a camera enlarge them. It grows in powers of 2, since
 * each change redraws the text.
 */
function fineness(picture: Text): number {
  const { a, b } = picture.worldTransform;
  const enlarged = Math.hypot(a, b) / screen.scale;
  // Small enlargements, such as a short pulse, are not worth a redraw.
  return enlarged > 1.2 ? 2 ** Math.ceil(Math.log2(enlarged / 1.2)) : 1;
}

/**
 * A text in its node's colour, in the game's typeface. It is measured before the next drawing, or as soon as its
 * size is asked for.
 */
export class Label extends Renderable<Text> implements TextRules {
  declare string: string;
  declare fontSize: number;
  declare overflow: TextRules['overflow'];
  declare horizontalAlign: HorizontalAlign;
  declare verticalAlign: VerticalAlign;
  declare outline: Outline | null;
  #lineHeight: number | null = null;
  #actualFontSize = 0;
  #isResizing = false;

  static {
    watchFields(
      Label,
      {
        string: '',
        fontSize: 40,
        overflow: 'none',
        horizontalAlign: 'center',
        verticalAlign: 'center',
        outline: null,
      },
      (label) => label.#change(),
    );
  }

  /** Distance between two lines; 1.25 times the font size if not set. */
  get lineHeight(): number {
    return this.#lineHeight ?? Math.round(this.fontSize * 1.25);
  }

  set lineHeight(value: number) {
    if (value === this.#lineHeight) return;
    this.#lineHeight = value;
    this.#change();
  }

  /** The size of the letters after shrinking. */
  get actualFontSize(): number {
    backlog.labels.settle(this);
    return this.#actualFontSize;
  }

  #change(): void {
    this.fit();
    backlog.labels.add(this, this.#measure);
  }

  protected override createPicture(): Text {
    const { family, weight } = currentTypeface();
    const picture = new Text({
      style: { fontFamily: family, fontWeight: weight },
      // Between two pixels, the letters would be blurred.
      roundPixels: true,
    });
    // PixiJS draws y downwards.
    picture.scale.y = -1;
    // Redraws the text with the pixels that it covers on the screen, also after a resize or a zoom.
    picture.onRender = () => {
      const resolution = screen.scale * fineness(picture);
      if (picture.resolution !== resolution) picture.resolution = resolution;
    };
    return picture;
  }

  protected override shape(picture: Text): void {
    const { outline, node } = this;
    // A tint costs nothing, but it would colour the outline too: then the letters are redrawn in their colour.
    picture.style.fill = outline ? node.color : 0xffffff;
    if (outline) picture.tint = this.shade;
    if (!this.#isResizing) backlog.labels.add(this, this.#measure);
  }

  readonly #measure = (): void => {
    const { picture, node, outline } = this;
    if (!picture) return;
    const rim = outline?.width ?? 0;
    const { lines, fontSize, lineHeight, width, height } = fitText(this, node, textWidth);
    this.#actualFontSize = fontSize;
    this.isShown = this.string !== '';
    picture.text = lines.join('\n');
    picture.style.fontSize = fontSize;
    picture.style.lineHeight = lineHeight;
    picture.style.align = this.horizontalAlign;
    picture.style.stroke = { color: outline?.color ?? 0, width: 2 * rim, join: 'round' };
    // Without padding, PixiJS cuts off the outline below the last line and the tips of the highest letters.
    picture.style.padding = rim + 1;

    // A "size" listener may correct the size: that must not trigger another measuring.
    this.#isResizing = true;
    node.setSize(width, height);
    this.#isResizing = false;
    this.#place(picture);
  };

  #place(picture: Text): void {
    const { width, height, anchorX, anchorY } = this.node;
    const { lines, lineHeight, maxLineWidth, fontProperties } = CanvasTextMetrics.measureText(
      picture.text,
      picture.style,
    );
    const rim = this.outline?.width ?? 0;
    const freeY = height - lines.length * lineHeight;
    const top = (1 - anchorY) * height - freeY * (freeY < 0 ? 0.5 : BEFORE[this.verticalAlign]);
    const baseline = top - (lineHeight + capitalHeight() * this.#actualFontSize) / 2;
    const baselineInPicture =
      rim + fontProperties.ascent + Math.max(0, lineHeight - fontProperties.fontSize) / 2;
    picture.x = (width - maxLineWidth) * BEFORE[this.horizontalAlign] - anchorX * width - rim;
    picture.y = baseline + baselineInPicture;
  }
}
