import { Button } from '#engine/controls/Button';
import type { Node } from '#engine/nodes/Node';
import { has, type Part } from '#engine/scenes/tree';
import { ignoresDoubleTaps } from '#game/kit/buttons/DoubleTapFilter';
import { EventComponent, type Senders } from '#game/kit/buttons/EventComponent';
import { once } from '#game/kit/buttons/once';
import { button, type ButtonOptions, link, roundButton } from '#game/kit/pieces/buttons';
import { card } from '#game/kit/pieces/cards';
import { column, row } from '#game/kit/pieces/layouts';
import { tag } from '#game/kit/pieces/marks';
import type { Click } from '#game/kit/pieces/pressable';
import { text, type Words } from '#game/kit/pieces/texts';
import { toggleCard } from '#game/kit/pieces/toggles';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { TemporaryVisibleComponent } from '#game/kit/visibility/VisibleComponent';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { heroPortrait } from '#game/people/portrait';
import { portrait } from '#game/people/speaker';

/** A text, and what happens when it is clicked. */
export interface Choice {
  readonly words: Words;
  readonly click: Click;
}

export interface SettingsContent {
  readonly music: { readonly isOn: boolean; readonly change: Click };
  readonly sound: { readonly isOn: boolean; readonly change: Click };
  readonly player: {
    readonly name: Words;
    readonly id: string;
    readonly rename: Click;
    readonly copyId: (() => Promise<void>) | null;
  };
  readonly saveProgress: (() => Promise<void>) | null;
  readonly changeLanguage: Click;
  /** The buttons beside that for the language. */
  readonly choices: readonly Choice[];
  /** Small links for what is rarely needed or cannot be undone. */
  readonly links: readonly Choice[];
  readonly version: string;
}

const announces = (sender: Senders['setting']): Part => has(EventComponent, { sender });

const playerCard = ({ name, rename }: SettingsContent['player']): Node =>
  card(
    'cream',
    { width: CONTENT_WIDTH, height: 136 },
    portrait(heroPortrait('mirta'), 'happy', 108, { x: -216, y: 6 }),
    text(name, { size: 40, x: -140, y: 2, anchorX: 0, width: 300, height: 56, align: 'left' }),
    roundButton('pencil', { click: rename, size: 76, x: 224, y: 2 }, announces('user_name')),
  );

/** A button that is disabled while the player connects an account. If this fails, it can be pressed again. */
function connectButton(connect: () => Promise<void>): Node {
  const options = { width: CONTENT_WIDTH, height: 92, size: 32 };
  const node = button({ key: 'saveProgressTitle' }, options, announces('save_progress'));
  const control = node.need(Button);
  control.clicks = [() => once(control, connect)];
  return node;
}

function idLine({ id, copyId }: SettingsContent['player']): Node {
  const words = text(`ID: ${id}`, { size: 24, isQuiet: true });
  if (!copyId) return words;
  const copied = tag({ key: 'copied' }, { y: 52 }, has(TemporaryVisibleComponent));
  const click = async () => {
    await copyId();
    await copied.need(TemporaryVisibleComponent).show();
  };
  return row({ gap: 0 }, words, roundButton('copy', { click, size: 52 }, announces('user_id'), copied));
}

const GAP = 12;

/** A button that shares its row with the given number of others. */
const choiceButton = (
  words: Words,
  others: number,
  options: ButtonOptions,
  ...parts: readonly Part[]
): Node => {
  const width = Math.min(280, (CONTENT_WIDTH - GAP * others) / (others + 1));
  return button(words, { face: 'blue', width, height: 92, size: 32, ...options }, ...parts);
};

/**
 * The settings. Those that are used often are large and come first. Those that cannot be undone are small and come
 * last.
 */
export const settingsLayout = drawnLayout<SettingsContent>(
  'windows/layouts/settings',
  ({ music, sound, player, saveProgress, changeLanguage, choices, links, version }) => [
    row(
      {},
      toggleCard({ words: { key: 'music' }, sign: 'resources/common/music', ...music }, announces('music')),
      toggleCard({ words: { key: 'sound' }, sign: 'resources/common/sound', ...sound }, announces('sound')),
    ),
    playerCard(player),
    ...(saveProgress
      ? [
          connectButton(saveProgress),
          text({ key: 'saveProgressWindowText' }, { size: 26, isQuiet: true, width: CONTENT_WIDTH }),
        ]
      : []),
    row(
      { gap: GAP },
      choiceButton(
        { key: 'language' },
        choices.length,
        { click: changeLanguage, signs: ['resources/common/globe'] },
        announces('language'),
        ignoresDoubleTaps,
      ),
      ...choices.map(({ words, click }) => choiceButton(words, choices.length, { click })),
    ),
    column(
      { gap: 0 },
      // In some languages, two links fill the whole row.
      ...[links.slice(0, 2), links.slice(2)].map((line) =>
        row({ gap: 48 }, ...line.map(({ words, click }) => link(words, { click }))),
      ),
      idLine(player),
      text(version, { size: 24, isQuiet: true }),
    ),
  ],
);
