import { Texture } from 'pixi.js';
import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { Skeleton } from '#engine/skeleton/Skeleton';
import { child, testRoot } from '#engine/testing/world';
import { UIAnimationComponent } from '../UIAnimationComponent';
import { BlackoutControlSpeakerComponent } from './BlackoutControlSpeakerComponent';
import { HeroPoint } from './HeroPoint';
import { MultiViewDialogComponent } from './MultiViewDialogComponent';
import { SpeakerComponent } from './SpeakerComponent';
import { type SpeakerAnimation, SpineSpeakerComponent } from './SpineSpeakerComponent';

async function steps(count: number, dt = 1 / 60): Promise<void> {
  for (let i = 0; i < count; i++) await engine.step(dt);
}

const json = {
  bones: [{ name: 'root' }],
  slots: [],
  animations: Object.fromEntries(
    ['alive', 'smile', 'frown', 'hat'].map((name) => [
      name,
      { bones: { root: { translate: [{ x: 0 }, { time: 1, x: 10 }] } } },
    ]),
  ),
};
const emotions: readonly SpeakerAnimation[] = [
  {
    key: 'happy',
    isDefault: true,
    animations: [
      { name: 'alive', loop: true },
      { name: 'hat', loop: true, track: 2 },
    ],
  },
  { key: 'sad', animations: [{ name: 'frown', loop: true }] },
];

test('a figure changes its mood at the end of a cycle, drops what the new one lacks, and freezes once', async () => {
  const node = child(testRoot(), 'figure');
  const speaker = node.addComponent(SpineSpeakerComponent, { animations: emotions });
  const skeleton = node.need(Skeleton);
  skeleton.data = { name: 'figure', json, pictures: { any: Texture.WHITE } };
  const playing = () => skeleton.playing.map(({ name }) => name);
  void speaker.setEmotion('unheard of');
  expect(playing()).toEqual(['alive', 'hat']);
  await engine.step(0.5);
  void speaker.setEmotion('sad');
  expect(playing()).toEqual(['alive']);
  await engine.step(0.75);
  expect(playing()).toEqual(['frown']);
  speaker.freeze();
  await engine.step(0.5);
  expect(skeleton.timeScale).toBe(1);
  await engine.step(0.5);
  expect([skeleton.timeScale, skeleton.current(0)?.trackTime]).toEqual([0, 0]);
  void speaker.setEmotion('happy');
  expect(playing()).toEqual(['frown']);
});

function createStage() {
  const node = child(testRoot(), 'dialog');
  const heroes = (['mirta', 'lott', 'yola'] as const).map((key) => {
    const figure = child(node, key, { color: 0xffffff, scale: 2 });
    figure.addComponent(BlackoutControlSpeakerComponent);
    return { key, name: `heroes.${key}` as const, node: figure };
  });
  const heroPoints = ['left', 'right'].map((name) => {
    const slot = child(node, name);
    const points = ['a', 'b'].map((point) =>
      child(slot, point, { width: 10, height: 10 }).addComponent(UIAnimationComponent, {
        type: 'fadeOut',
        duration: 0.1,
      }),
    );
    return slot.addComponent(HeroPoint, { points, heroName: child(slot, 'plate') });
  });
  const dialog = node.addComponent(MultiViewDialogComponent, { heroes, heroPoints });
  const speak = async (keys: readonly string[], speaker: string) => {
    await dialog.setHeroes(keys);
    await dialog.setSpeaker(speaker);
    await steps(30);
    // The visible figures, whether they have a name plate, and their size.
    return heroPoints.map(({ points, heroName }) => {
      const seen = points.find((point) => point.node.opacity > 0)?.node;
      const figure = seen?.children.find(({ active }) => active);
      return figure && `${figure.name} ${figure.scale}${heroName?.active ? ' named' : ''}`;
    });
  };
  return { dialog, heroes, speak };
}

test('figures come, change places, go and come back; whoever speaks is lit and named', async () => {
  const { speak } = createStage();
  expect(await speak(['mirta', 'lott'], 'mirta')).toEqual(['mirta 2 named', 'lott 1.8']);
  expect(await speak(['mirta', 'lott'], 'lott')).toEqual(['mirta 1.8', 'lott 2 named']);
  expect(await speak(['lott', 'mirta'], 'lott')).toEqual(['lott 2 named', 'mirta 1.8']);
  expect(await speak(['yola'], 'yola')).toEqual(['yola 2 named', undefined]);
  expect(await speak(['yola', 'mirta'], 'mirta')).toEqual(['yola 1.8', 'mirta 2 named']);
});

test('the emotion of somebody who has just come is not shown by the speaker before', async () => {
  const { dialog, heroes } = createStage();
  const shown: string[] = [];
  for (const { key, node } of heroes)
    node.need(SpeakerComponent).setEmotion = async (emotion) => void shown.push(`${key} ${emotion}`);
  for (const [speaker, emotion] of [
    ['mirta', 'happy'],
    ['lott', 'sad'],
  ] as const) {
    await dialog.setHeroes([speaker]);
    await dialog.setSpeaker(speaker);
    await dialog.setEmotion(emotion);
  }
  expect(shown).toEqual(['mirta happy', 'lott sad']);
});
