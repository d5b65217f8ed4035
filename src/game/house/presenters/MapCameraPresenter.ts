import { deepEqual } from '#core/data/deepEqual';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';
import type { Presenter } from '#framework/presenters/Presenter';
import type { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import { percentOf, ratioOf } from '#framework/ui/camera/ZoomSettings';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { Company } from '../story/company';
import { around, frame, standing } from './frame';
import type { Place } from './MapPlaces';
import type { ObjectPresenter } from './ObjectPresenter';

declare module '#framework/presenters/Presenters' {
  interface Presenters {
    MapCamera: MapCameraPresenter;
  }
}

export interface MapCameraPresenterOptions {
  readonly control: CameraControlComponent;
  /** Returns the point that the camera shows when the scene opens. */
  readonly getView: () => MapTarget | undefined;
  readonly people: Pick<ObjectPresenter, 'get' | 'places'>;
}

/**
 * The camera centres the object at a point, if there is one. At these points it centres the point itself, because the
 * story begins before the taxi arrives.
 */
const UNCENTRED: readonly MapTarget[] = [{ path: 'garden_away_start', target: 'taxi' }];

/** Moves the map's camera for the story and for tasks. */
export class MapCameraPresenter implements Presenter {
  /** Shows the last company again, if the camera has not moved since. */
  #comeAgain: () => Promise<void> = async () => {};

  constructor(private readonly options: MapCameraPresenterOptions) {}

  async init(): Promise<void> {
    // When the phone is turned, the free part of the screen is above the talk instead of beside it, or the reverse.
    this.options.control.node.on('size', () => this.#comeAgain(), this);
    const point = this.options.getView();
    if (point) await this.scrollToTarget(point);
  }

  async scrollToTarget(point: Place, duration = 0): Promise<void> {
    const place = this.#placeOf(point);
    if (place) await this.setWorldPosition(place, duration);
  }

  /** Moves as close to the place as possible with all of the company visible above the talk. */
  async comeNear(point: MapTarget, company: Company, duration = 0): Promise<void> {
    const { people, lines } = company;
    const { control } = this.options;
    const { places } = this.options.people;
    const place = places.getNode(point);
    if (!place) return;
    const figures = people.flatMap((person) => places.getNode(person)?.toWorld() ?? []);
    const view = frame([around(place.toWorld(), place), ...figures.map(standing)], screen.visible, lines);
    const zoom = Math.min(100, Math.max(0, percentOf(view.ratio, control)));
    await Promise.all([
      this.setWorldPosition(view.middleAt(ratioOf(zoom, control)), duration),
      this.setZoom(zoom, duration),
    ]);
    const { position } = control;
    this.#comeAgain = async () => {
      if (control.zoom === zoom && deepEqual(control.position, position)) await this.comeNear(point, company);
    };
  }

  followToTarget(target: Place): void {
    const node = this.options.people.places.findNode(target);
    if (node) this.followToNode(node);
  }

  followToNode(node: Node): void {
    this.options.control.followToNode(node);
  }

  scrollToNode(node: Node, duration: number): Promise<void> {
    return this.options.control.scrollToNode(node, duration);
  }

  setZoom(zoom: number, duration: number): Promise<void> {
    return this.options.control.setZoom(zoom, duration);
  }

  setWorldPosition(position: Vec2, duration: number): Promise<void> {
    return this.options.control.setWorldPosition(position, duration);
  }

  /** Returns the middle of the picture for people and vehicles, since their nodes are placed at the feet. */
  #placeOf(point: Place): Vec2 | null {
    const { people } = this.options;
    const place = people.places.getPosition(point);
    const target = typeof point === 'object' && 'path' in point ? point.target : undefined;
    const node = target === undefined ? null : people.get(target);
    if (!place || !node || UNCENTRED.some((other) => deepEqual(other, point))) return place;
    const { width, height, anchorX, anchorY } = node;
    return { x: place.x + width * (0.5 - anchorX), y: place.y + height * (0.5 - anchorY) };
  }
}
