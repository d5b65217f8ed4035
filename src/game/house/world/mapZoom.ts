import { ratioOf } from '#framework/ui/camera/ZoomSettings';

/** At first, a phone shows five and a half cells side by side. The smallest zoom shows half of the map. */
export const mapZoom = { minZoom: 0.14, maxZoom: 0.9, zoom: 50 };

/** The size of a unit of the map on the screen, at the usual zoom. */
export const USUAL_RATIO = ratioOf(mapZoom.zoom, mapZoom);
