import type { Node } from '#engine/nodes/Node';
import { Prefab } from '#engine/scenes/prefabs';
import { has, picture, tree } from '#engine/scenes/tree';
import { BlackoutControlSpeakerComponent } from '#framework/ui/dialogs/BlackoutControlSpeakerComponent';
import { HeroPoint } from '#framework/ui/dialogs/HeroPoint';
import { MultiViewDialogComponent } from '#framework/ui/dialogs/MultiViewDialogComponent';
import { TypableTextComponent } from '#framework/ui/dialogs/TypableTextComponent';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { text } from '#game/kit/pieces/texts';
import { heroes, nameOf } from '#game/people/dialogs/heroes';
import { speech } from '#game/people/dialogs/speech';
import { Lips } from '#game/people/Lips';
import { heroPortrait } from '#game/people/portrait';
import { speaker } from '#game/people/speaker';

const LIT = 0xffffff;

/** A place for one figure at a time. The figure enters from this side of the screen, and leaves to it. */
function slot(side: -1 | 1): Node {
  const points = [0, 1].map((i) =>
    tree(
      `point-${i}`,
      { width: 400 },
      has(UIAnimationComponent, {
        type: 'moveOut',
        direction: { x: side, y: 0 },
        easing: 'sine',
        duration: 0.4,
      }),
    ),
  );
  const name = text({ key: '' }, { size: 29, over: 'ink', width: 176, height: 40, y: 3 });
  const heroName = picture(
    'people/talk/plates/radko',
    { name: 'plate', width: 196, height: 54, active: false },
    name,
  );
  return tree(
    'slot',
    { x: side * 180 },
    ...points,
    heroName,
    has(HeroPoint, { heroName, points: points.map((point) => point.need(UIAnimationComponent)) }),
  );
}

/** Two people face each other above one text. The one who listens is darker. */
export const meeting = new Prefab('gallery/meeting', () => {
  const sheet = speech('left', { anchorY: 1, y: -40 });
  sheet.child('tail').active = false;
  const typing = sheet.need(TypableTextComponent);
  const figures = heroes.map((hero) => {
    const node = speaker(heroPortrait(hero), 'default', { active: false });
    node.addComponent(BlackoutControlSpeakerComponent);
    // Only the speaker moves the mouth. The speaker is the one who is not dark.
    node.need(Lips).isTalking = () => node.color === LIT && typing.isTyping();
    return { key: hero, name: nameOf(hero), node };
  });
  const slots = [slot(-1), slot(1)];
  return tree(
    'meeting',
    { width: 720, height: 720 },
    tree('wings', {}, ...figures.map(({ node }) => node)),
    ...slots,
    sheet,
    has(MultiViewDialogComponent, {
      heroes: figures,
      heroPoints: slots.map((node) => node.need(HeroPoint)),
      text: typing,
    }),
  );
});
