import { expect, test } from 'vitest';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { one } from '#core/di/plain';
import { Label } from '#engine/drawing/Label';
import { child, testRoot } from '#engine/testing/world';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { readTexts } from '#game/testing/readTexts';
import { boardTimerLabels, timerLabels, TimerViewComponent } from './TimerViewComponent';

test.each([
  [90_061, '1d 1h', '1d 1h'],
  [86_399, '23h 59min', '23h 59m'],
  [3600, '1h 0min', '1h 0m'],
  [59, '0min 59s', '0m 59s'],
  [-1, '0min 0s', '0m 0s'],
])('the text for %d seconds is %s, and on the board %s', (seconds, ...texts) => {
  Inject.setRegistry(new DIInjectRegistry(new DI({ I18N: one(() => readTexts('en')) })));
  const node = child(testRoot(), 'countdown');
  const label = node.addComponent(Label);
  const i18nLabel = node.addComponent(I18NLabel);
  const countdown = node.addComponent(TimerViewComponent, { i18nLabel });
  const shown = [timerLabels, boardTimerLabels].map((labels) => {
    countdown.labels = labels;
    countdown.setTimer({ getTime: () => seconds });
    return label.string;
  });
  expect(shown).toEqual(texts);
});
