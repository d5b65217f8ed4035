import type { AlignRules } from '#engine/layout/align';
import type { Node } from '#engine/nodes/Node';
import { aligned, has, tree } from '#engine/scenes/tree';
import type { Holders } from '#framework/scenes/SceneComponent';
import { LateTapFilter } from '#framework/ui/LateTapFilter';
import { UIAnimationComponent } from '#framework/ui/UIAnimationComponent';
import { UIController } from '#framework/ui/UIController';
import { ButtonActionComponent } from '#game/kit/buttons/ButtonActionComponent';
import { ignoresDoubleTaps } from '#game/kit/buttons/DoubleTapFilter';
import { EventComponent } from '#game/kit/buttons/EventComponent';
import { pictureButton } from '#game/kit/pieces/buttons';
import { column, covering } from '#game/kit/pieces/layouts';
import { icon } from '#game/kit/pieces/pictures';
import { ToggleAudioButtonActionComponent } from '#game/settings/ToggleAudioButtonActionComponent';
import { eventPlace } from './eventPlace';
import { newbieOfferWidget, professionalOfferWidget } from './eventWidgets.prefab';

/** The gap is small enough for four widgets above the day's bar on a phone in landscape format. */
const GAP = 14;

/** Places the widgets below the counters, at one side. */
const side = (edge: 'left' | 'right', ...parts: readonly Node[]): Node =>
  column(
    { name: edge, gap: GAP, anchorY: 1 },
    aligned({ [edge]: 14, top: 146 } satisfies AlignRules),
    has(UIAnimationComponent, {
      type: 'moveOut',
      direction: { x: edge === 'left' ? -1.5 : 1.5, y: 0 },
      easing: 'sine',
      duration: 0.35,
    }),
    // The crosses of windows are above the right ones.
    has(LateTapFilter),
    ...parts,
  );

const settingsButton = (): Node =>
  pictureButton(
    icon('resources/common/settings', 64, { y: 4 }),
    { name: 'settings-button', width: 96, height: 100 },
    has(ButtonActionComponent, { action: 'ShowSettingsWindow' }),
    has(EventComponent, { sender: 'settings' }),
  );

/** Silences the game, or lets it sound again. */
function audioButton(): Node {
  const crossNode = icon('resources/common/round-close', 44, { x: 24, y: -22 });
  return pictureButton(
    icon('resources/common/sound', 60, { y: 4 }),
    { name: 'toggle-audio-button', width: 96, height: 100 },
    crossNode,
    has(ToggleAudioButtonActionComponent, { action: 'ToggleAudioSettings', crossNode }),
    has(EventComponent, { sender: 'sound' }),
    ignoresDoubleTaps,
  );
}

/** Where the widgets of events appear. */
type EventPlace = 'events' | 'widgets-left' | 'widgets-right';

export interface HouseWidgets {
  readonly node: Node;
  readonly holders: Holders<EventPlace>;
}

/** The buttons at both sides of the house: events, offers and the settings. */
export function houseWidgets(): HouseWidgets {
  const holders = {
    events: eventPlace('events'),
    'widgets-left': eventPlace('widgets-left'),
    'widgets-right': eventPlace('widgets-right'),
  };
  const sides = [
    side(
      'left',
      holders.events,
      holders['widgets-left'],
      newbieOfferWidget.build(),
      professionalOfferWidget.build(),
    ),
    side('right', settingsButton(), audioButton(), holders['widgets-right']),
  ];
  const uiElements = sides.map((node) => node.need(UIAnimationComponent));
  return {
    node: tree('widgets', {}, covering, ...sides, has(UIController, { uiElements })),
    holders,
  };
}
