import { Camera } from '#engine/drawing/Camera';
import { Canvas } from '#engine/drawing/Canvas';
import type { Node } from '#engine/nodes/Node';
import { defineScene } from '#engine/scenes/scenes';
import { has, tree } from '#engine/scenes/tree';
import type { Holders } from '#framework/scenes/SceneComponent';
import { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import { KeyboardControllerComponent } from '#framework/ui/KeyboardControllerComponent';
import { houseWidgets } from '#game/events/widgets/houseWidgets';
import { MainSceneComponent } from '#game/house/MainSceneComponent';
import { land, stayOnMap } from '#game/house/world/land';
import { mapZoom } from '#game/house/world/mapZoom';
import { ZoneSight } from '#game/house/world/ZoneSight';
import { cursorHand } from '#game/kit/cursor/cursorHand';
import { covering } from '#game/kit/pieces/layouts';
import { windowLayers } from '#game/kit/windows/layers';
import { playerCounters } from '#game/player/counters/playerCounters';
import { UIManagerComponent } from '#game/player/counters/UIManagerComponent';
import { TurningDesign } from '../merge/TurningDesign';
import { forceButtons, houseInterface } from './interface';

type HouseHolder = 'events' | 'widgets-left' | 'widgets-right' | 'storage' | 'dialog' | 'cursor';

declare module '#framework/scenes/SceneComponent' {
  interface SceneHolders {
    house: HouseHolder;
  }
}

function build(): Node {
  const map = tree('tiledmap', { anchorX: 0, anchorY: 1 }, has(ZoneSight), land());
  const eye = tree('map-camera-control', {}, has(Camera, { root: map }));
  eye.addComponent(CameraControlComponent, {
    target: map,
    ...mapZoom,
    keepWithin: (point) => stayOnMap(map, point),
  });
  const player = playerCounters();
  const widgets = houseWidgets();
  /** The parent of dialogues. */
  const dialog = tree('dialog', {}, covering);
  /** Pictures of the story hang from this node. */
  const illustration = tree('illustration');
  const cursor = cursorHand();
  const ui = houseInterface(player, widgets.node);
  // Rewards for the board fly to the button that opens it.
  const storage = ui.child('play/play-button');
  const holders: Holders<HouseHolder> = { ...widgets.holders, storage, dialog, cursor };
  const canvas = tree(
    'Canvas',
    {},
    has(Canvas, { fitWidth: true, fitHeight: true }),
    has(TurningDesign),
    has(UIManagerComponent, { widgets: player.widgets }),
    has(KeyboardControllerComponent),
    has(MainSceneComponent, { holders }),
    map,
    eye,
    ui,
    forceButtons(),
    tree('scenario', {}, covering, dialog, tree('cinema', {}, covering), illustration),
    // The backdrop is lighter than in other scenes, so that the house stays visible during a conversation.
    ...windowLayers(40),
    cursor,
  );
  canvas.on('size', () => (illustration.y = Math.min(480, canvas.height / 2 - 20)));
  return tree('Main', {}, canvas);
}

defineScene(
  'Main',
  build,
  [
    ...['resources/common', 'resources/user-items', 'house', 'windows'],
    ...['people/figures', 'people/vehicles', 'meta/animations'],
    ...['people/face', 'people/heroes', 'people/talk', 'dialogs'],
    // The words of the arrival: phones are too busy to load them when the house has just come into sight.
    'common/conversations',
  ],
  // These bundles are for windows, and for the widgets beside the map.
  ['merge/images', 'resources/offers', 'resources/tabs', 'rewards'],
);
