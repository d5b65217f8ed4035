import type { Size } from '../geometry';

export interface TextRules {
  string: string;
  fontSize: number;
  lineHeight: number;
  /**
   * How text and box are fitted. "none": the box takes the size of the text; "clamp": lines that do not fit are left
   * out; "shrink": the font size is reduced until all fits; "resizeHeight": the box takes the height of the text. All
   * but "none" wrap long lines.
   */
  overflow: 'none' | 'clamp' | 'shrink' | 'resizeHeight';
}

export interface FittedText extends Size {
  fontSize: number;
  lineHeight: number;
  lines: readonly string[];
}

/** The measured widths of words add up to slightly more than that of their line, which must still fit its own width. */
const TOLERANCE = 0.5;

/** `width` is that at font size 1, so that a text is measured once for all font sizes. */
interface Word {
  text: string;
  width: number;
}

/** Breaks a text into lines and calculates its size. `widthOf` returns the width at font size 1. */
export function fitText(rules: TextRules, box: Size, widthOf: (text: string) => number): FittedText {
  const { overflow, lineHeight } = rules;
  let { fontSize } = rules;
  const paragraphs = rules.string.split(/\r?\n/);
  if (overflow === 'none') {
    const width = Math.max(...paragraphs.map(widthOf)) * fontSize;
    return { fontSize, lineHeight, lines: paragraphs, width, height: paragraphs.length * lineHeight };
  }

  const room = box.width + TOLERANCE;
  const space = widthOf(' ');
  const words = paragraphs.map((line) => line.split(' ').map((text) => ({ text, width: widthOf(text) })));
  const wrap = () => words.flatMap((line) => wrapLine(line, space, room / fontSize, widthOf));
  const ratio = lineHeight / fontSize;
  if (overflow === 'shrink') {
    const longest = Math.max(...words.flat().map(({ width }) => width));
    const fits = () =>
      longest * fontSize <= room && (wrap().length - 1) * ratio * fontSize + fontSize <= box.height;
    while (fontSize > 1 && !fits()) fontSize = Math.ceil(fontSize) - 1;
  }
  let lines = wrap();
  // The last line is kept if at least half of its height fits.
  if (overflow === 'clamp')
    lines = lines.slice(0, Math.max(1, 1 + Math.floor((box.height - fontSize / 2) / lineHeight)));
  const height = overflow === 'resizeHeight' ? lines.length * lineHeight : box.height;
  return { fontSize, lineHeight: ratio * fontSize, lines, width: box.width, height };
}

function wrapLine(words: readonly Word[], space: number, room: number, widthOf: (text: string) => number) {
  const lines: string[] = [];
  let [line, end] = ['', 0];
  for (const word of words.flatMap((each) => breakWord(each, room, widthOf))) {
    const isFirst = end === 0 && line === '';
    if (!isFirst && end + space + word.width > room) {
      lines.push(line);
      [line, end] = [word.text, word.width];
    } else {
      line = isFirst ? word.text : `${line} ${word.text}`;
      end += word.width + (isFirst ? 0 : space);
    }
  }
  return [...lines, line];
}

/** Splits a word that is longer than a whole line. */
function breakWord(word: Word, room: number, widthOf: (text: string) => number): Word[] {
  if (word.width <= room) return [word];
  const pieces: Word[] = [];
  let piece = '';
  for (const letter of word.text) {
    if (piece && widthOf(piece + letter) > room) {
      pieces.push({ text: piece, width: widthOf(piece) });
      piece = '';
    }
    piece += letter;
  }
  return [...pieces, { text: piece, width: widthOf(piece) }];
}
