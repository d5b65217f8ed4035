import { colour } from '#content/palette';
import type { PicturePath } from '#engine/assets/PicturePaths';
import type { Node } from '#engine/nodes/Node';
import { has, picture } from '#engine/scenes/tree';
import { TargetComponent } from '#framework/ui/TargetComponent';
import { card } from '#game/kit/pieces/cards';
import { column, row } from '#game/kit/pieces/layouts';
import { icon } from '#game/kit/pieces/pictures';
import { text } from '#game/kit/pieces/texts';
import { CONTENT_WIDTH } from '#game/kit/pieces/windowFrame';
import { drawnLayout } from '#game/kit/windows/drawnLayout';
import { says } from '#game/people/says';
import { buyButton, type Price } from '../buyButton';
import { countdownOf } from '../countdownOf';
import type { Reason } from './whyNotFree';

const GAP = 16;

export interface EnergyPack {
  readonly picture: PicturePath;
  readonly amount: string;
  readonly price: Price;
  /** The reason why the player cannot get the energy now. It replaces the price. */
  readonly why?: Reason;
  readonly buy: () => Promise<unknown>;
}

const packCard = ({ picture: path, amount, price, why, buy }: EnergyPack, width: number): Node =>
  card(
    'cream',
    { width, height: 356 },
    picture('resources/common/glow', { y: 78, width: 250, height: 260, color: colour('gold'), opacity: 150 }),
    icon(path, 176, { y: 84 }),
    text(amount, { size: 54, over: 'orange', y: -26 }),
    why
      ? column(
          { gap: 4, y: -112 },
          text(why.words, { size: 28, width: 250, height: why.timer ? 36 : 76, isQuiet: true }),
          ...(why.timer ? [countdownOf(why.timer)] : []),
        )
      : buyButton(price, buy, { width: 240, y: -116 }, has(TargetComponent, { key: 'buyButton' })),
  );

export interface EnergyContent {
  readonly packs: readonly EnergyPack[];
}

/** Shows packs of energy for crystals and advertisements. */
export const energyLayout = drawnLayout<EnergyContent>('windows/layouts/energy/content', ({ packs }) => [
  says('mirta', 'thinking', { key: 'no_energy_text' }),
  // The cards together are as wide as the window, since they cover the lower end of the speaker.
  row({ gap: GAP }, ...packs.map((pack) => packCard(pack, (CONTENT_WIDTH + GAP) / packs.length - GAP))),
  text({ key: 'energy_returns' }, { size: 28, width: CONTENT_WIDTH, height: 76, isQuiet: true }),
]);
