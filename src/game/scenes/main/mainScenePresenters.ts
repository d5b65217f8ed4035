import type { Services } from '#core/di/Services';
import { bundles } from '#engine/assets/bundles';
import { splitPath } from '#engine/assets/paths';
import { Camera } from '#engine/drawing/Camera';
import { instantiate, prefabs } from '#engine/scenes/prefabs';
import { scenes } from '#engine/scenes/scenes';
import { tree } from '#engine/scenes/tree';
import type { PresenterTable } from '#framework/presenters/Presenters';
import { CameraControl } from '#framework/ui/camera/CameraControl';
import { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import { CompositeCameraHandler } from '#framework/ui/camera/CompositeCameraHandler';
import { UIController } from '#framework/ui/UIController';
import { houseStatistics } from '#game/analytics/houseStatistics';
import { houseEvents } from '#game/events/presenters/eventPresenters';
import { currentMapState } from '#game/house/mapStates';
import { TaskMarkManager } from '#game/house/marks/TaskMarkManager';
import { TaskMarkPresenter } from '#game/house/marks/TaskMarkPresenter';
import { MapCameraPresenter } from '#game/house/presenters/MapCameraPresenter';
import { MapPresenter } from '#game/house/presenters/MapPresenter';
import { ObjectPresenter } from '#game/house/presenters/ObjectPresenter';
import { TaskScenarioPresenter } from '#game/house/presenters/TaskScenarioPresenter';
import { TiledWorldPresenter } from '#game/house/presenters/TiledWorldPresenter';
import { viewAtHome } from '#game/house/viewAtHome';
import { WorldNodes } from '#game/house/world/WorldNodes';
import { ZoneSight } from '#game/house/world/ZoneSight';
import { UIBackdropPresenter } from '#game/kit/presenters/UIBackdropPresenter';
import { UIPresenter } from '#game/kit/presenters/UIPresenter';
import { storyPresenters } from '#game/people/dialogs/storyPresenters';
import { ComponentGetter } from '#game/values/getters/NodeGetters';
import { scenePresenters } from '../scenePresenters';

/** The folders with the prefabs of people and vehicles. */
const FOLDERS = ['heroes', 'objects', 'npc'];

const findObject = (key: string): string | undefined =>
  FOLDERS.map((folder) => `meta/${folder}/${key}`).find((known) => prefabs.has(known));

function createObject(key: string) {
  const path = findObject(key);
  return path ? instantiate(path) : tree(key);
}

/**
 * Loads the files for a person or vehicle. Those that appear on only a few pages of the story are not loaded with the
 * scene.
 */
async function loadObject(key: string): Promise<void> {
  const [bundle, path] = splitPath(findObject(key) ?? '');
  if (path) await (await bundles.open(bundle)).load(path, 'prefab');
}

/** The presenters of the house, in the order in which they begin. The scene must be loaded. */
export function mainScenePresenters(services: Services): PresenterTable {
  const { MapManager, MetaGameManager } = services;
  const { modules } = MetaGameManager;
  const { tasks, object: objects } = modules;
  const parent = scenes.current.child('Canvas/tiledmap');
  const control = new ComponentGetter(CameraControlComponent).get();
  parent.need(ZoneSight).camera = control.node.need(Camera);

  const getMapState = () => currentMapState(modules);
  const { EventAudio, UserItemAudio, UserItem, Keyboard, ...first } = scenePresenters(
    services,
    services.MainSceneExitHandler,
    houseStatistics(tasks),
  );
  const { Illustration, Cinema } = storyPresenters();
  const ui = new UIPresenter(new ComponentGetter(UIController, 'Canvas/ui-meta'));
  const widgets = new UIPresenter(new ComponentGetter(UIController, 'Canvas/ui-meta/widgets'));
  const forceButtons = new UIPresenter(new ComponentGetter(UIController, 'Canvas/force-buttons'));
  const people = new ObjectPresenter({
    parent,
    objects,
    mapManager: MapManager,
    findTarget: (target) => services.TargetResolver.resolveTarget(target),
    create: createObject,
    load: loadObject,
  });
  const marks = new TaskMarkPresenter({
    tasks,
    camera: control,
    actionManager: services.ActionManager,
    marks: new TaskMarkManager({ parent, mapManager: MapManager }),
  });
  new CompositeCameraHandler({
    cameraControl: control,
    events: [CameraControl.Event.Zoom],
    handlers: [marks],
  });
  const camera = new MapCameraPresenter({ control, getView: () => viewAtHome(modules), people });
  return {
    ...first,
    TiledWorld: new TiledWorldPresenter({
      world: services.TiledWorld(new WorldNodes(parent, MapManager)),
      events: tasks.events,
      onUpdate: () => marks.update(),
    }),
    Map: new MapPresenter({ mapManager: MapManager, getMapState }),
    EventAudio,
    UserItemAudio,
    TaskMark: marks,
    UI: ui,
    UIWidgets: widgets,
    ForceButtons: forceButtons,
    Illustration,
    UserItem,
    Cinema,
    MapCamera: camera,
    MapObject: people,
    UIBackdrop: new UIBackdropPresenter({ backdropManager: services.BackdropManager, layer: widgets }),
    TaskScenario: new TaskScenarioPresenter({
      events: tasks.events,
      createRun: () => services.ScenarioManager.createRun(),
      createWelcome: (inSight) => services.HouseStory.welcome(inSight),
      createNews: (inSight) => services.HouseStory.news(inSight),
      createScenario: (completed, run) => services.HouseStory.afterTask(completed, run),
    }),
    OfferWidget: services.OfferWidgetPresenter,
    ...houseEvents(services),
    Keyboard,
  };
}
