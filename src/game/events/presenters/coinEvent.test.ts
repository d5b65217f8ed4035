import { expect, test, vi } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { Label } from '#engine/drawing/Label';
import { ProgressBar } from '#engine/drawing/ProgressBar';
import { has, tree } from '#engine/scenes/tree';
import { playerItems } from '#framework/testing/playerItems';
import { IconManager } from '#game/kit/icons/IconManager';
import { settle } from '#system/testing/settle';
import { createMoneyDash } from '../coin/createMoneyDash';
import { EventMoneyDashConfig } from '../coin/EventMoneyDashConfig';
import { MiniTaskProgressInfoComponent } from '../widgets/MiniTaskProgressInfoComponent';
import { GameEventPresenter } from './GameEventPresenter';
import { MoneyDashTaskInfoWidgetUpdateHandler } from './MoneyDashTaskInfoWidgetUpdateHandler';

test('coins from the board fill the targets of the coin event, and its widget shows the current one', async () => {
  Inject.setRegistry(new DIInjectRegistry(new DI({ IconBuilder: one(() => new IconManager({})) })));
  const items = playerItems({ spec: 'resources', name: 'level', amount: 5 });
  const coinEvent = createMoneyDash({
    items,
    getConfig: () => EventMoneyDashConfig,
    getNeededCoins: () => 5000,
    tasksOpened: { on: vi.fn(), off: vi.fn() },
  });
  await coinEvent.init();
  await coinEvent.changeState('active');
  const presenter = new GameEventPresenter({ items, coinEvent });
  await presenter.init();
  const earn = (amount: number, sourced: string) =>
    items.charge([items.create({ spec: 'resources', name: 'coin', amount })], { sourced });
  earn(30, 'merge_task');
  earn(500, 'task');
  earn(10, 'merge_field');

  const rewards = tree('rewards');
  const widget = tree('widget', {}, has(Label), has(ProgressBar), rewards);
  const [label, bar] = [widget.need(Label), widget.need(ProgressBar)];
  widget.addComponent(MiniTaskProgressInfoComponent, { label, bar, rewards });
  const show = () => new MoneyDashTaskInfoWidgetUpdateHandler('active').onInit(widget, coinEvent);
  show();
  expect([label.string, bar.progress, rewards.children.length]).toEqual(['40/50', 0.8, 1]);
  earn(15, 'merge_task');
  show();
  expect([label.string, rewards.children.length]).toEqual(['5/100', 2]);
  await settle();
  expect(coinEvent.getCurrentStateKey()).toBe('reward');
  earn(20, 'merge_task');
  show();
  expect(label.string).toBe('25/100');
  presenter.release();
});
