import type { TextKey } from '#framework/i18n/TextKeys';
import type { Translated } from '#game/kit/pieces/texts';
import { MergeLockTypes } from '../boardNames';
import type { EntityInfoStateData, IEntityInfoState } from './EntityInfoState';
import type { CommonEntityInfoViewComponent, TimerEntityInfoComponent } from './views';

/** Returns the text for the panel's data, or null if there is none. */
export type DataLabelResolver = (data: EntityInfoStateData) => Translated | null;

export class LabelEntityInfoState implements IEntityInfoState<CommonEntityInfoViewComponent> {
  constructor(private readonly label: TextKey | DataLabelResolver) {}

  readonly update = (view: CommonEntityInfoViewComponent, data: EntityInfoStateData): boolean => {
    const { label } = this;
    const words = typeof label === 'string' ? { key: label } : label(data);
    if (!words) return false;
    view.setText(words);
    return true;
  };
}

const unlockLabels: Readonly<Partial<Record<string, TextKey>>> = {
  [MergeLockTypes.DelayTimer]: 'accelerate',
  [MergeLockTypes.Timer]: 'accelerate',
  [MergeLockTypes.LockByTimer]: 'accelerate',
  [MergeLockTypes.LockByChargeSpend]: 'accelerate',
  [MergeLockTypes.Task]: 'finish',
};

/** Returns the caption above a price, which depends on the lock. */
export const unlockLabel: DataLabelResolver = ({ cellEntity }) => ({
  key: unlockLabels[cellEntity?.getEnabledComponent('lock')?.type ?? ''] ?? 'unlock',
});

/** The largest number of wanted items that leaves space for a text. */
const MOST_PARTS = 2;

export const deliveryLabel: DataLabelResolver = ({ cellEntity }) => {
  const parts = cellEntity?.getEnabledComponent('task')?.task?.parts;
  return parts && Object.keys(parts).length <= MOST_PARTS ? { key: 'merge.delivery_task' } : null;
};

/** Returns the text for a delivery without a task, such as "delivery-1.noTask". */
export const noTaskLabel: DataLabelResolver = ({ cellEntity }) => {
  const delivery = cellEntity?.getEnabledComponent('task');
  return cellEntity && delivery && !delivery.task ? { key: `${cellEntity.type}.noTask` } : null;
};

/** Shows the progress of a delivery. */
export class TimerEntityInfoState implements IEntityInfoState<TimerEntityInfoComponent> {
  readonly update = (view: TimerEntityInfoComponent, { cellEntity }: EntityInfoStateData): boolean => {
    const timer = cellEntity?.getEnabledComponent('timer');
    if (!timer) return false;
    view.setTime(() => Math.round(timer.timeLeft / 1000));
    view.setProgress(() => timer.progress);
    return true;
  };
}
