import type { Hero } from '#content/people/cast';
import type { Node } from '#engine/nodes/Node';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, picture, tree } from '#engine/scenes/tree';
import { I18NLabel } from '#framework/i18n/I18NLabel';
import { SingleViewDialogComponent } from '#framework/ui/dialogs/SingleViewDialogComponent';
import { TypableTextComponent } from '#framework/ui/dialogs/TypableTextComponent';
import { text } from '#game/kit/pieces/texts';
import { heroPortrait } from '../portrait';
import { speaker } from '../speaker';
import { ClearOfLightComponent } from './ClearOfLightComponent';
import { heroes, nameOf, speaks, talkPictures } from './heroes';
import { speech } from './speech';

/** The speaker of hints that do not name one. */
const HOST = 'mirta';
const PORTRAIT = 0.6;

/** Builds a portrait behind a plate with the name, in the colour of the character. */
function figure(hero: Hero, text: TypableTextComponent): Node {
  const node = speaker(heroPortrait(hero), 'default', { active: hero === HOST, y: -96, scale: PORTRAIT });
  speaks(node, text);
  const plate = { width: 180, height: 54, y: 22 / PORTRAIT, scale: 1 / PORTRAIT };
  node.addChild(picture(`people/talk/plates/${hero}`, plate));
  return node;
}

/**
 * Builds a hint with one speaker and one text, centred on its holder. There is no sign that asks for a tap, since the
 * player continues by following the hint.
 */
function hint(): Node {
  const sheet = speech('left', { x: 104 });
  const typing = sheet.need(TypableTextComponent);
  const figures = heroes.map((hero) => ({ key: hero, name: nameOf(hero), node: figure(hero, typing) }));
  const name = text({ key: nameOf(HOST) }, { size: 29, over: 'ink', width: 160, height: 40, y: -71 });
  return tree(
    'hint',
    { width: 700, height: 220 },
    tree('speaker', { x: -246 }, ...figures.map(({ node }) => node), name),
    sheet,
    has(ClearOfLightComponent),
    has(SingleViewDialogComponent, { heroes: figures, heroName: name.need(I18NLabel), text: typing }),
  );
}

definePrefab('dialogs/chat/hint', hint, talkPictures);
