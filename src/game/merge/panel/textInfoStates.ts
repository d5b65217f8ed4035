import type { EntityInfoStateData, IEntityInfoState } from './EntityInfoState';
import type { Translated } from '../../kit/texts';
import { MergeLockTypes } from '../boardNames';
import type { CommonEntityInfoViewComponent, TimerEntityInfoComponent } from './views';

/** Words for what the panel tells about; null when there is nothing to say. */
export type DataLabelResolver = (data: EntityInfoStateData) => Translated | null;

export class LabelEntityInfoState implements IEntityInfoState<CommonEntityInfoViewComponent> {
  constructor(private readonly label: string | DataLabelResolver) {}

  readonly update = (view: CommonEntityInfoViewComponent, data: EntityInfoStateData): boolean => {
    const { label } = this;
    const words = typeof label === 'string' ? { key: label } : label(data);
    if (!words) return false;
    view.setText(words);
    return true;
  };
}

const unlockLabels: Readonly<Partial<Record<string, string>>> = {
  [MergeLockTypes.DelayTimer]: 'accelerate',
  [MergeLockTypes.Timer]: 'accelerate',
  [MergeLockTypes.LockByTimer]: 'accelerate',
  [MergeLockTypes.LockByChargeSpend]: 'accelerate',
  [MergeLockTypes.Task]: 'finish',
};

/** What the player pays for. */
export const unlockLabel: DataLabelResolver = ({ cellEntity }) => ({
  key: unlockLabels[cellEntity?.getEnabledComponent('lock')?.type ?? ''] ?? 'unlock',
});

/** More parts leave no room for words. */
const MOST_PARTS = 2;

export const deliveryLabel: DataLabelResolver = ({ cellEntity }) => {
  const parts = cellEntity?.getEnabledComponent('task')?.task?.parts;
  return parts && Object.keys(parts).length <= MOST_PARTS ? { key: 'merge.delivery_task' } : null;
};

/** A delivery that has nothing to do: "delivery-1.noTask". */
export const noTaskLabel: DataLabelResolver = ({ cellEntity }) => {
  const delivery = cellEntity?.getEnabledComponent('task');
  return cellEntity && delivery && !delivery.task ? { key: `${cellEntity.type}.noTask` } : null;
};

/** How far a delivery is. */
export class TimerEntityInfoState implements IEntityInfoState<TimerEntityInfoComponent> {
  readonly update = (view: TimerEntityInfoComponent, { cellEntity }: EntityInfoStateData): boolean => {
    const timer = cellEntity?.getEnabledComponent('timer');
    if (!timer) return false;
    view.setTime(() => Math.round(timer.timeLeft / 1000));
    view.setProgress(() => timer.progress);
    return true;
  };
}
