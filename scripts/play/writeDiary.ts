import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import type { Diary, Visit } from './Diary';
import { levelOf, lineOf } from './Sight';

/** The diary as a person likes to read it. */
export function writeDiary({ visits }: Diary): string {
  const known = new Set<string>();
  const days = new Map<number, Visit[]>();
  for (const visit of visits) days.set(visit.day, [...(days.get(visit.day) ?? []), visit]);
  const end = visits.at(-1);
  if (!end) return 'Not a day was played.';
  return [
    ' day  level  house  group  orders  coins  energy  merges',
    ...[...days.values()].map((day) => writeDay(day, known)),
    '',
    'On the board and in the inventory, by level:',
    ...writeItems(end),
    '',
    `The quietest visit had ${Math.min(...visits.map(({ moves }) => moves.merge ?? 0))} merges.`,
    writeTroubles(visits.filter(({ isStuck }) => isStuck)),
  ].join('\n');
}

function writeDay(visits: readonly Visit[], known: Set<string>): string {
  const { day, level, houseDay, group } = visits.at(-1)!;
  const sum = (count: (visit: Visit) => number | undefined) =>
    visits.reduce((total, visit) => total + (count(visit) ?? 0), 0);
  const numbers = [
    [day, 4],
    [level, 7],
    [houseDay, 7],
    [group, 7],
    [sum(({ moves }) => moves.order), 8],
    [sum(({ earned }) => earned.coin), 7],
    [sum(({ spent }) => spent.energy), 8],
    [sum(({ moves }) => moves.merge), 8],
  ] as const;

  const items = new Set(visits.flatMap((visit) => visit.items));
  const made = [...items].filter((type) => isGenerator(type) && !known.has(type)).sort();
  for (const type of made) known.add(type);
  const sold = sum(({ moves }) => moves.sell);
  return [
    numbers.map(([number, width]) => String(number).padStart(width)).join(''),
    ...(made.length > 0 ? [`made ${made.join(', ')}`] : []),
    ...(sold > 0 ? [`sold ${sold} for room`] : []),
  ].join('  ');
}

function writeItems({ items }: Visit): string[] {
  const families = new Map<string, number[]>();
  for (const type of items) {
    const levels = families.get(lineOf(type)) ?? [];
    families.set(
      lineOf(type),
      [...levels, levelOf(type)].sort((a, b) => a - b),
    );
  }
  return [...families].sort().map(([line, levels]) => `  ${line.padEnd(18)} ${levels.join(' ')}`);
}

function writeTroubles(stuck: readonly Visit[]): string {
  if (stuck.length === 0) return 'Never stuck.';
  const places = stuck.map(({ day, hour, energyLeft }) => `day ${day}, ${hour}h (${energyLeft} energy left)`);
  return `Stuck: ${places.join('; ')}.`;
}

/** A generator for good, not one that is used up. */
const isGenerator = (type: string): boolean => {
  const generator = MergeEntityConfig[type]?.generator;
  return generator !== undefined && !generator.maxGenerationCountToRemove;
};
