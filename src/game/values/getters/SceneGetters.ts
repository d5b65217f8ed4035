import type { Entity } from '#board/entities/Entity';
import type { World } from '#board/entities/World';
import type { EntityQuery } from '#board/finders/EntityQuery';
import type { RenderedNode } from '#board/components/RenderComponent';
import type { Task } from '#board/tasks/Task';
import type { IGetter } from '#core/getters/IGetter';
import type { Camera } from '#engine/drawing/Camera';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import type { Orientations } from '#framework/getters/OrientationGetter';
import { FooterWindowLayoutComponent } from '#framework/ui/windows/FooterWindowLayoutComponent';

// ── Windows ──

/** The window on top. */
export class CurrentWindowGetter<Window> implements IGetter<Window | null> {
  constructor(private readonly windowManager: { getCurrentWindow(): Window | null }) {}

  get(): Window | null {
    return this.windowManager.getCurrentWindow();
  }
}

/** What a window tells of the buttons at its foot. */
interface WindowWithFooter {
  getLayout(
    slot: 'footer',
    type: typeof FooterWindowLayoutComponent,
  ): { getControl(key: string): { readonly node: Node } | null } | null;
}

/** The first of these buttons that the player can see in a window. */
export class ButtonCurrentWindowGetter implements IGetter<Node | null> {
  constructor(
    private readonly window: IGetter<WindowWithFooter | null>,
    private readonly keys: string | readonly string[],
  ) {}

  get(): Node | null {
    const footer = this.window.get()?.getLayout('footer', FooterWindowLayoutComponent);
    const nodes = [this.keys].flat().map((key) => footer?.getControl(key)?.node);
    return nodes.find((node) => node?.active) ?? null;
  }
}

// ── The board ──

export class MergeWorldGetter implements IGetter<World | null> {
  constructor(private readonly scene: IGetter<{ readonly game: { readonly world: World } | null } | null>) {}

  get(): World | null {
    return this.scene.get()?.game?.world ?? null;
  }
}

export class PresenterEntityCollectionGetter<Item> implements IGetter<readonly Item[]> {
  constructor(private readonly presenter: IGetter<{ getEntities(): readonly Item[] }>) {}

  get(): readonly Item[] {
    return this.presenter.get().getEntities();
  }
}

export interface GridEntityGetterOptions {
  readonly entityCollectionGetter: IGetter<readonly Entity[] | null>;
  readonly entityFinder: { find(entities: readonly Entity[], query: EntityQuery): Entity | null };
  readonly query: EntityQuery;
}

export class GridEntityGetter implements IGetter<Entity | null> {
  constructor(private readonly options: GridEntityGetterOptions) {}

  get(): Entity | null {
    const { entityCollectionGetter, entityFinder, query } = this.options;
    return entityFinder.find(entityCollectionGetter.get() ?? [], query);
  }
}

/** The picture of an entity that a component of the world holds. */
export class GridNodeGetter implements IGetter<RenderedNode | null> {
  constructor(
    private readonly world: World,
    private readonly gridKey: string,
  ) {}

  get(): RenderedNode | null {
    const component = this.world.getComponent(this.gridKey) as { readonly entity?: Entity } | null;
    return component?.entity?.getComponent('render')?.node ?? null;
  }
}

/**
 * Where the list of orders is to be scrolled so that the last order is seen: to what stands before the list. Nothing
 * while that order is away or another one has changed after it.
 */
export class NodeBeforeTaskCollectionViewGetter implements IGetter<Node | null> {
  constructor(private readonly view: { readonly node: Node; getTasks(sorted: true): readonly Task[] }) {}

  get(): Node | null {
    const { node } = this.view;
    const orders = this.view.getTasks(true);
    const last = orders.at(-1);
    if (!last?.isActive || orders.some(({ updatedAt }) => updatedAt > last.updatedAt)) return null;
    const before = node.parent?.children.slice(0, node.siblingIndex) ?? [];
    return before.findLast(({ active, children }) => active && children.length > 0) ?? node;
  }
}

// ── The map ──

export class CameraZoomRatioGetter implements IGetter<number> {
  constructor(private readonly camera: IGetter<Camera>) {}

  get(): number {
    return this.camera.get().zoomRatio;
  }
}

export interface CameraObjectPositionGetterOptions {
  /** The answer is in its coordinates. */
  readonly rootNodeGetter: IGetter<Node>;
  readonly cameraGetter: IGetter<Camera>;
  readonly objectPresenterGetter: IGetter<{ get(key: string): Node }>;
  readonly objectKey: string;
}

/** Where an object of the map stands, seen from the camera. */
export class CameraObjectPositionGetter implements IGetter<Vec2> {
  constructor(private readonly options: CameraObjectPositionGetterOptions) {}

  get(): Vec2 {
    const { rootNodeGetter, cameraGetter, objectPresenterGetter, objectKey } = this.options;
    const object = objectPresenterGetter.get().get(objectKey).toWorld();
    const camera = cameraGetter.get().node.position;
    return rootNodeGetter.get().toLocal({ x: object.x - camera.x, y: object.y - camera.y });
  }
}

export interface MapCameraZoomSettingsGetterOptions<Settings> {
  readonly orientationGetter: IGetter<Orientations>;
  readonly config: Readonly<Record<Orientations, Settings>>;
}

export class MapCameraZoomSettingsGetter<Settings> implements IGetter<Settings> {
  constructor(private readonly options: MapCameraZoomSettingsGetterOptions<Settings>) {}

  get(): Settings {
    const { orientationGetter, config } = this.options;
    return config[orientationGetter.get()];
  }
}

export interface TaskMarkGetterOptions<TaskId> {
  /** `null` in scenes without tasks. */
  readonly taskPresenterGetter: IGetter<{ getMark(taskId: TaskId): Node | null } | null>;
  readonly taskMetaModuleGetter: IGetter<{ getTasks(): readonly { readonly id: TaskId }[] }>;
}

/** The mark that stands on the map for the first task. */
export class TaskMarkGetter<TaskId> implements IGetter<Node | null> {
  constructor(private readonly options: TaskMarkGetterOptions<TaskId>) {}

  get(): Node | null {
    const { taskPresenterGetter, taskMetaModuleGetter } = this.options;
    const [task] = taskMetaModuleGetter.get().getTasks();
    return (task && taskPresenterGetter.get()?.getMark(task.id)) ?? null;
  }
}

export class MapStateGetter<States> implements IGetter<States> {
  constructor(private readonly resolver: { getState(): States }) {}

  get(): States {
    return this.resolver.getState();
  }
}
