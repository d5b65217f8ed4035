import { expect, test } from 'vitest';
import { fitText, type TextRules } from './fitText';

/** Every letter is half as wide as high. */
const widthOf = (text: string) => text.length / 2;
const rules = { fontSize: 20, lineHeight: 30 };
const TEXT = 'aaa bb cccc d';

test.each<[string, TextRules['overflow'], string, [number, number], string[], number, [number, number]]>([
  ['the box takes the size of the text', 'none', 'aaa\nbbbbb', [7, 7], ['aaa', 'bbbbb'], 20, [50, 60]],
  ['the box grows line by line', 'resizeHeight', TEXT, [70, 7], ['aaa bb', 'cccc d'], 20, [70, 60]],
  [
    'long words go on in the next line',
    'resizeHeight',
    'a bbbbbbb c',
    [40, 7],
    ['a', 'bbbb', 'bbb', 'c'],
    20,
    [40, 120],
  ],
  ['lines without room are left out', 'clamp', TEXT, [40, 45], ['aaa', 'bb'], 20, [40, 45]],
  ['one line always stays', 'clamp', TEXT, [40, 5], ['aaa'], 20, [40, 5]],
  ['a text that fits does not shrink', 'shrink', TEXT, [130, 20], [TEXT], 20, [130, 20]],
  ['shrinks into one line', 'shrink', TEXT, [65, 14], [TEXT], 10, [65, 14]],
  ['shrinks into several lines', 'shrink', TEXT, [60, 45], ['aaa bb', 'cccc d'], 18, [60, 45]],
  [
    'shrinks until the longest word fits',
    'shrink',
    'a bbbbbbbb',
    [40, 200],
    ['a', 'bbbbbbbb'],
    10,
    [40, 200],
  ],
])('%s', (_, overflow, string, [width, height], lines, fontSize, size) => {
  const text = fitText({ ...rules, string, overflow }, { width, height }, widthOf);
  expect([text.lines, text.fontSize, [text.width, text.height]]).toEqual([lines, fontSize, size]);
  expect(text.lineHeight).toBeCloseTo(fontSize * 1.5);
});
