import './typeface';
import { colour, type Ink, inks, tone } from '#content/palette';
import { type HorizontalAlign, Label, type VerticalAlign } from '#engine/drawing/Label';
import { LabelOutline } from '#engine/drawing/LabelOutline';
import { Layout } from '#engine/layout/Layout';
import type { Node } from '#engine/nodes/Node';
import { has, type Part, picture, tree } from '#engine/scenes/tree';
import type { TextParams } from '#framework/i18n/I18N';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import type { TextKey } from '#framework/i18n/TextKeys';
import { LayoutStretchComponent, StretchComponent } from '../alignment/LayoutStretchComponent';

/** A text that is not translated, or the key of a translated one. All pieces of the kit accept both. */
export type Words = string | Translated;

export interface Translated {
  readonly key: TextKey;
  readonly params?: TextParams;
}

/** Converts a text that is known only while the game runs: the key of a translated text, or any other text. */
export const runtimeWords = (words: string): Translated => ({ key: '{{words}}', params: { words } });

export interface TextOptions extends Partial<Node> {
  /** The font size. */
  size?: number;
  isQuiet?: boolean;
  /** The colour of the background. The letters are then white, with an outline for this colour. */
  over?: Ink;
  align?: HorizontalAlign;
  verticalAlign?: VerticalAlign;
  lineHeight?: number;
}

const letters = (words: Words, fields: Partial<Label>): readonly Part[] =>
  typeof words === 'string'
    ? [has(Label, { ...fields, string: words })]
    : [has(Label, { ...fields, string: words.key }), has(I18NLabel, { _params: words.params ?? {} })];

/** With a width, the text breaks into lines. With a height as well, the letters shrink until everything fits. */
export function text(words: Words, options: TextOptions = {}, ...parts: readonly Part[]): Node {
  const {
    size = 30,
    isQuiet = false,
    over,
    align = 'center',
    verticalAlign,
    lineHeight,
    ...fields
  } = options;
  const overflow = fields.height ? 'shrink' : fields.width ? 'resizeHeight' : 'none';
  const outline = { color: tone(inks[over ?? 'ink']), width: Math.min(5, Math.max(3, size / 8)) };
  return tree(
    'text',
    { color: colour(over ? 'white' : isQuiet ? 'inkSoft' : 'ink'), ...fields },
    ...letters(words, {
      fontSize: size,
      overflow,
      horizontalAlign: align,
      ...(verticalAlign ? { verticalAlign } : {}),
      ...(lineHeight ? { lineHeight } : {}),
    }),
    ...(over ? [has(LabelOutline, outline)] : []),
    ...parts,
  );
}

/** A text that begins at the upper left corner of its rectangle. */
export const paragraph = (words: Words, { size = 24, ...options }: TextOptions): Node =>
  text(words, {
    size,
    lineHeight: Math.round(size * 1.14),
    align: 'left',
    verticalAlign: 'top',
    anchorX: 0,
    anchorY: 1,
    ...options,
  });

/** A heading between two lines, which fill the rest of the width. */
export function heading(words: Words, width: number): Node {
  const look = { name: 'rule', color: colour('caramel'), height: 4 };
  const rule = () => picture('resources/common/white', look, has(StretchComponent));
  return tree(
    'heading',
    { width, height: 52 },
    has(Layout, { type: 'horizontal', spacingX: 20 }),
    has(LayoutStretchComponent),
    rule(),
    text(words, { size: 38 }),
    rule(),
  );
}
