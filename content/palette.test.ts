import { expect, test } from 'vitest';
import { inks, palette } from './palette';

function brightness(hex: string): number {
  const [red, green, blue] = [1, 3, 5].map((at) => {
    const value = parseInt(hex.slice(at, at + 2), 16) / 255;
    return value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(one: string, other: string): number {
  const [dark, light] = [brightness(one), brightness(other)].sort((a, b) => a - b) as [number, number];
  return (light + 0.05) / (dark + 0.05);
}

test.each(Object.entries(inks))('white letters stand out from their outline over %s', (_, ink) => {
  expect(contrast(palette.white, ink)).toBeGreaterThanOrEqual(4.5);
});

test.each([
  ['ink', 'cream'],
  ['ink', 'sand'],
  ['inkSoft', 'cream'],
] as const)('%s can be read on %s', (ink, ground) => {
  expect(contrast(palette[ink], palette[ground])).toBeGreaterThanOrEqual(4.5);
});
