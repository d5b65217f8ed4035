import { TypeTask } from '#game/house/tasks/AdventureTask';
import { UserItemName } from '#game/player/UserItemConfig';
import type { AnalyticsRecord, EventMapping } from '#platform/analytics/providers';
import type { GameRecord } from './GameRecord';

const MILESTONES = [2, 3, 5, 7, 10, 15, 20] as const;

/** Tasks that show how far a player has come. */
const tasks = [
  { type: TypeTask.Adventure, id: 24, event: 'ev_fountain' },
  { type: TypeTask.Adventure, id: 38, event: 'ev_haverly' },
  { type: TypeTask.Adventure, id: 87, event: 'ev_museum' },
  // This one is an order of the board, not a task of the house.
  { type: 'meta', id: 1, event: 'ev_doghouse' },
] as const;

export const REVENUE = 'revenue';
export const AD_REVENUE = 'ad_revenue';

/** The events that are reported to the attribution service. Each has a token of its own. */
export type AttributionEvent =
  typeof REVENUE | `level_${(typeof MILESTONES)[number]}` | (typeof tasks)[number]['event'];

const told = (event: AttributionEvent | undefined): readonly AnalyticsRecord[] => (event ? [{ event }] : []);

/** The few events that show whether an advertisement has brought a player who stays. */
export const AdjustEventMappingConfig = {
  payment_real: ({ price: amount, currency }) => [{ event: REVENUE, data: { amount, currency } }],
  // Only events of this type contain the revenue of the advertisement.
  ad_event: ({ type, provider, revenue: amount, currency }) =>
    type === 'ilrd' ? [{ event: AD_REVENUE, data: { provider, amount, currency } }] : [],
  earn_resource({ name, previous_value, value }) {
    const level = name === UserItemName.Level ? Number(previous_value) + Number(value) : 0;
    const milestone = MILESTONES.find((one) => one === level);
    return told(milestone && `level_${milestone}`);
  },
  task_complete: ({ task_type, task_id }) =>
    told(tasks.find(({ type, id }) => type === task_type && id === task_id)?.event),
} satisfies Readonly<Partial<Record<GameRecord['event'], EventMapping>>>;
