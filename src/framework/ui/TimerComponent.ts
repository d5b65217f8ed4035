import type { Timer } from '#core/time/Timer';
import type { Label } from '#engine/drawing/Label';
import { Component } from '#engine/nodes/Component';
import type { Node } from '#engine/nodes/Node';
import type { I18NLabel } from '../i18n/I18NLabel';
import { DurationFormatter } from './formatters/DurationFormatter';

/** Shows the time left of a countdown. */
export class TimerComponent extends Component {
  label: Label | null = null;
  /** Gets the seconds as its parameter `value`. Used instead of `label`. */
  i18nLabel: I18NLabel | null = null;
  /** The node that is shown and hidden with the countdown; the label's node if not given. */
  frame: Node | null = null;
  /** Groups of digits: 3 for hours, minutes and seconds. */
  discharge = 3;
  /** Seconds between two updates. */
  tick = 0.3;
  #timer: Pick<Timer, 'getTime'> | null = null;

  /** Without a timer the last text stays. */
  setTimer(timer: Pick<Timer, 'getTime'> | null): void {
    this.unschedule(this.#refresh);
    this.#timer = timer;
    this.#refresh();
    if (timer) this.schedule(this.#refresh, this.tick);
  }

  /** Shows a number of seconds once. */
  setTimerLabel(seconds: number): void {
    if (this.i18nLabel) this.i18nLabel.setParams({ value: seconds });
    else if (this.label) this.label.string = DurationFormatter.format(seconds, this.discharge);
  }

  show(): void {
    this.#setActive(true);
  }

  hide(): void {
    this.#setActive(false);
  }

  #setActive(active: boolean): void {
    const shown = this.frame ?? (this.i18nLabel ?? this.label)?.node;
    if (shown) shown.active = active;
  }

  readonly #refresh = (): void => {
    if (this.#timer) this.setTimerLabel(this.#timer.getTime());
  };
}
