import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { Component } from '#engine/nodes/Component';
import { easings } from '#engine/runs/easings';
import type { Run } from '#engine/runs/Run';
import { to } from '#engine/runs/steps';
import { Tween } from '#engine/runs/Tween';
import { NumberFormatter } from '../formatters/NumberFormatter';

/** Base of views that show one number. */
export abstract class ValueComponent extends Component {
  /** The number that is shown now. */
  abstract getValue(): number;
  /** The promise resolves when the new number is shown. */
  abstract setValue(value: number): Promise<void>;
}

/** Writes the number on the label of its node: rounded up, and in short. */
export class ValueLabel extends ValueComponent {
  #value = 0;

  getValue(): number {
    return this.#value;
  }

  async setValue(value: number): Promise<void> {
    this.#value = value;
    this.node.need(Label).string = NumberFormatter.shortNumber(Math.ceil(value));
  }
}

/** Shows a number from 0 to 1 as the progress of the bar of its node. */
export class ValueProgressBar extends ValueComponent {
  getValue(): number {
    return this.node.need(ProgressBar).progress;
  }

  async setValue(value: number): Promise<void> {
    this.node.need(ProgressBar).progress = value;
  }
}

/** Lets another view run up or down to each new number. The first one is shown at once. */
export class AnimatedValueComponent extends ValueComponent {
  view!: ValueComponent;
  /** Seconds. */
  duration = 0.5;
  #isSet = false;
  #count: Run | null = null;

  getValue(): number {
    return this.view.getValue();
  }

  async setValue(value: number): Promise<void> {
    // Two runs at once would show wrong numbers.
    this.#count?.stop();
    if (!this.#isSet) {
      this.#isSet = true;
      return this.view.setValue(value);
    }
    this.#count = new Tween(this).add(to(this.duration, { value }, easings.sineInOut)).start();
    await this.#count.done;
  }

  /** Shows the number at once. */
  reset(value = 0): void {
    this.#isSet = false;
    void this.setValue(value);
  }

  /** The value that is animated. */
  get value(): number {
    return this.getValue();
  }

  set value(value: number) {
    void this.view.setValue(value);
  }
}
