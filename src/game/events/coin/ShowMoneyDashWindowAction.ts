import { Random } from '#core/random/Random';
import { inBackground } from '#framework/inBackground';
import { MetaModule } from '#framework/meta-game/MetaModule';
import type { MetaModules } from '#framework/meta-game/MetaModules';
import { WindowAction, type WindowActionOptions } from '#framework/ui/windows/WindowAction';
import { WindowComponent } from '#framework/ui/windows/WindowComponent';
import type { WindowWith } from '#framework/ui/windows/Windows';
import type { DrawnLayout } from '#game/kit/windows/drawnLayout';
import { drawWhileShown } from '#game/kit/windows/drawWhileShown';
import type { CoinEventContent } from './coinEventLayout';
import { type Occasion, type OpenReason, speeches } from './speeches';

type Needed = { readonly content: DrawnLayout<CoinEventContent> };
type CoinEvent = MetaModules['moneyDash'];

interface Outcomes {
  /** The player wants to go to the board, and may be there already. */
  play: null;
  /** The player has closed the window. */
  leave: null;
}

export interface ShowMoneyDashWindowOptions extends WindowActionOptions<Needed, Outcomes> {
  readonly moneyDash: CoinEvent;
  readonly tutorials: Pick<MetaModules['tutorials'], 'hasCompleted'>;
  readonly openReason?: OpenReason;
  /** Shows the event as it is in this state, and not in the present one. */
  readonly overrideState?: keyof typeof views;
}

/** The view and the countdown of the window, by the state of the event. */
const views = {
  soon: ['coming', 'annonuncement_timer'],
  pre_active: ['active', 'timer_expire'],
  active: ['active', 'timer_expire'],
  reward: ['active', 'timer_expire'],
  done: ['done', 'timer_expire'],
  wait_restart: ['done', 'timer_expire'],
} as const;

const random = new Random();

/**
 * Shows the state of the coin event. If the event is only waiting to be started, closing the window starts
 * it.
 */
export class ShowMoneyDashWindowAction extends WindowAction<Needed, ShowMoneyDashWindowOptions> {
  protected override configureWindow(window: WindowWith<Needed>): void {
    const { moneyDash, tutorials, openReason } = this.options;
    if (!this.#view)
      throw new Error(`The coin event has nothing to show in state ${moneyDash.getCurrentStateKey()}`);
    const isNew = openReason === 'START' && !tutorials.hasCompleted('money-dash');
    const content = window.getLayout('content');
    content.changeContent({ isNew, play: () => this.#play(window) });
    const draw = () => {
      content.changeContent(this.#describe());
      // New players leave by the button to the board. It disappears if the event ends, and they need the cross.
      if (isNew) window.setButtonCloseActive(this.#view?.[0] !== 'active');
    };
    drawWhileShown(window, draw, moneyDash.events, MetaModule.EVENT_CHANGE);
    // The next action may need an event that has begun. The event begins only when the window closes.
    const leave = () => inBackground(this.options.caller.run('leave'));
    window.events.once(WindowComponent.EVENT_CLOSE, () =>
      window.events.once(WindowComponent.EVENT_HIDDEN, leave),
    );
    window.events.on(WindowComponent.EVENT_HIDE, () => {
      const state = moneyDash.getCurrentStateKey();
      if (state === 'pre_active' || state === 'done') moneyDash.getState(state).changeState();
    });
  }

  get #view() {
    const { moneyDash, overrideState } = this.options;
    const state = overrideState ?? moneyDash.getCurrentStateKey();
    return state !== null && state in views ? views[state as keyof typeof views] : null;
  }

  /** Returns nothing for a state without a view, so that the window stays unchanged. */
  #describe(): Partial<CoinEventContent> {
    const { moneyDash } = this.options;
    if (!this.#view) return {};
    const [phase, timer] = this.#view;
    const targets = moneyDash.getState('active');
    const rewards = targets.getRewards();
    const occasion = this.#occasion();
    const speech = occasion && random.sample(speeches[occasion]);
    return {
      phase,
      stages: targets.getTasks().map(({ value, total }, i) => ({
        coins: value,
        goal: total,
        rewards: (rewards[i] ?? []).map(({ spec, name }) => ({ type: spec, name })),
      })),
      getTime: () => Math.max(0, moneyDash.getState(timer).getDuration().getSeconds()),
      ...(speech && { speech }),
    };
  }

  /** Returns `null` if there is nothing left to say. */
  #occasion(): Occasion | null {
    const { moneyDash, tutorials, openReason } = this.options;
    if (moneyDash.getCurrentStateKey() === 'soon') return 'ANNOUNCEMENT';
    const isWon = moneyDash.getState('active').isAllTaskCompleted();
    if (openReason === 'WIN_OR_LOSE') return isWon ? 'WIN' : 'LOSE';
    if (openReason === 'COMPLETE_STAGE' && isWon) return null;
    return openReason ?? (tutorials.hasCompleted('money-dash') ? 'DEFAULT' : 'TUTORIAL');
  }

  async #play(window: WindowComponent): Promise<void> {
    await this.closeWindow(window);
    await this.options.caller.run('play');
  }
}
