import type { Size } from '../geometry';

export interface TextRules {
  string: string;
  fontSize: number;
  lineHeight: number;
  /**
   * What becomes of the text in its box. "none": the box takes the size of the text; "clamp": lines that do not fit
   * are left out; "shrink": the letters get smaller until all fits; "resizeHeight": the box gets as high as the text.
   * All but the first break lines that are too long.
   */
  overflow: 'none' | 'clamp' | 'shrink' | 'resizeHeight';
}

export interface FittedText extends Size {
  fontSize: number;
  lineHeight: number;
  lines: readonly string[];
}

/** The parts of a line add up to a hair more than the line itself, whose box may be as narrow as it can. */
const TOLERANCE = 0.5;

/** Widths are those at font size 1, so that a text is measured once for all sizes. */
interface Word {
  text: string;
  width: number;
}

/** Breaks a text into lines and finds its size. Widths of text are asked for at font size 1. */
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
  // A last line counts when the better half of its letters has room.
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

/** A word that is longer than a whole line goes on in the next. */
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
