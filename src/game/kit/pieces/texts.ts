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

/** A text as it stands, or the key of a translated one. Every piece of the kit that shows a text takes it. */
export type Words = string | Translated;

export interface Translated {
  readonly key: TextKey;
  readonly params?: TextParams;
}

/** For words that only the running game knows: the key of a text, or a text as it stands. */
export const runtimeWords = (words: string): Translated => ({ key: '{{words}}', params: { words } });

export interface TextOptions extends Partial<Node> {
  /** The font size. */
  size?: number;
  isQuiet?: boolean;
  /** Makes the letters white, with an outline for this background colour. */
  over?: Ink;
  align?: HorizontalAlign;
  verticalAlign?: VerticalAlign;
  lineHeight?: number;
}

const letters = (words: Words, fields: Partial<Label>): readonly Part[] =>
  typeof words === 'string'
    ? [has(Label, { ...fields, string: words })]
    : [has(Label, { ...fields, string: words.key }), has(I18NLabel, { _params: words.params ?? {} })];

/** Given a width it breaks into lines; given a height too, its letters shrink until all fits. */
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

/** A text that fills its box from the upper left corner. */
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

/** A heading between two lines, which take the room that it leaves. */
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
