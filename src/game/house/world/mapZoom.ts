import { ratioOf } from '#framework/ui/camera/ZoomSettings';

/** Five and a half cells across a phone at first; from far away half of the place is seen. */
export const mapZoom = { minZoom: 0.14, maxZoom: 0.9, zoom: 50 };

/** How large a unit of the map is on the screen, as long as nobody has come nearer. */
export const USUAL_RATIO = ratioOf(mapZoom.zoom, mapZoom);
