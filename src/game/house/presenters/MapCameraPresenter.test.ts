import { expect, test } from 'vitest';
import { Node } from '#engine/nodes/Node';
import { screen } from '#engine/screen';
import type { CameraControlComponent } from '#framework/ui/camera/CameraControlComponent';
import { MapCameraPresenter, type MapCameraPresenterOptions } from './MapCameraPresenter';

const later = () => new Promise((done) => setTimeout(done));

test('when the phone is turned, the camera shows the company of the talk again, unless it has moved', async () => {
  const control = {
    node: new Node(),
    zoom: 0,
    minZoom: 0.1,
    maxZoom: 10,
    position: { x: 0, y: 0 },
    setZoom: async (zoom: number) => void (control.zoom = zoom),
    setWorldPosition: async (point: { x: number; y: number }) => void (control.position = point),
  };
  const place = new Node();
  place.setSize(400, 300);
  const places = { getNode: () => place };
  const camera = new MapCameraPresenter({
    control: control as unknown as CameraControlComponent,
    getView: () => undefined,
    people: { places } as unknown as MapCameraPresenterOptions['people'],
  });
  await camera.init();
  const turn = async (width: number, height: number) => {
    screen.resize({ width, height });
    control.node.setSize(width, height);
    await later();
    return control.position;
  };
  await turn(390, 844);
  await camera.comeNear({ path: 'hall', target: 'camera' }, { people: [], lines: 2 });
  const upright = control.position;
  expect(await turn(844, 390)).not.toEqual(upright);
  control.position = { x: 5, y: 5 };
  expect(await turn(390, 844)).toEqual({ x: 5, y: 5 });
});
