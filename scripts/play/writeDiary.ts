import { MergeEntityConfig } from '#game/configs/merge/MergeEntityConfig';
import type { Diary, Visit } from './Diary';
import { levelOf, lineOf } from './Sight';

/** The diary as a person likes to read it. */
export function writeDiary({ visits }: Diary): string {
  const days = [...new Set(visits.map(({ day }) => day))];
  const known = new Set<string>();
  return [
    ...days.map((day) =>
      writeDay(
        visits.filter((visit) => visit.day === day),
        known,
      ),
    ),
    '',
    ...writeEnd(visits),
  ].join('\n');
}

function writeDay(visits: readonly Visit[], known: Set<string>): string {
  const { day, level, houseDay, group } = visits.at(-1)!;
  const sold = sum(visits, ({ moves }) => moves.sell);
  const firsts = [...new Set(visits.flatMap(({ items }) => items))]
    .filter(isGenerator)
    .filter((type) => !known.has(type));
  for (const type of firsts) known.add(type);
  return [
    `Day ${String(day).padStart(2)}  Level ${level}, the house is at day ${houseDay}, the orders at group ${group}.`,
    `${sum(visits, ({ moves }) => moves.order)} orders, ${sum(visits, ({ earned }) => earned.coin)} coins,`,
    `${sum(visits, ({ spent }) => spent.energy)} energy, ${sum(visits, ({ moves }) => moves.merge)} merges${sold ? `, ${sold} items sold for room` : ''}.`,
    firsts.length > 0 ? `New: ${firsts.sort().join(', ')}.` : '',
  ]
    .join(' ')
    .trim();
}

function writeEnd(visits: readonly Visit[]): string[] {
  const families = new Map<string, number[]>();
  for (const type of visits.at(-1)!.items)
    families.set(lineOf(type), [...(families.get(lineOf(type)) ?? []), levelOf(type)]);
  const stuck = visits.filter(({ isStuck }) => isStuck);
  return [
    'On the board and in the inventory, by level:',
    ...[...families]
      .sort()
      .map(([line, levels]) => `  ${line.padEnd(18)} ${levels.sort((a, b) => a - b).join(' ')}`),
    `The quietest visit had ${Math.min(...visits.map(({ moves }) => moves.merge ?? 0))} merges.`,
    stuck.length === 0
      ? 'Never stuck.'
      : `Stuck: ${stuck.map(({ day, hour, energyLeft }) => `day ${day} at ${hour} with ${energyLeft} energy`).join(', ')}.`,
  ];
}

/** A generator for good, not one that is used up. */
const isGenerator = (type: string): boolean => {
  const generator = MergeEntityConfig[type]?.generator;
  return generator !== undefined && !generator.maxGenerationCountToRemove;
};

const sum = (visits: readonly Visit[], count: (visit: Visit) => number | undefined): number =>
  visits.reduce((total, visit) => total + (count(visit) ?? 0), 0);
