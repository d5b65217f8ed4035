import { platform } from '#engine/platform';

/** Scripts and settings give the zoom as a percentage between two ratios of the camera. */
export interface ZoomSettings {
  readonly minZoom: number;
  readonly maxZoom: number;
  /** The percentage at the start. */
  readonly zoom: number;
  /** The change in percent for one notch of the mouse wheel. */
  readonly speedZoom: number;
}

export const usualZoom: ZoomSettings = { minZoom: 0.1, maxZoom: 2.5, zoom: 100, speedZoom: 5 };

/** Settings for one kind of device. Missing fields are taken from `usualZoom`. */
export interface ZoomException extends Partial<ZoomSettings> {
  readonly useException: boolean;
}

export interface ZoomExceptionSettings {
  readonly browserConfig?: ZoomException;
  /** Has priority over `mobileConfig`, since a phone's app fits both. */
  readonly nativeConfig?: ZoomException;
  readonly mobileConfig?: ZoomException;
}

/** The settings of the device that the game runs on. */
export function zoomException(settings: ZoomExceptionSettings): ZoomSettings | null {
  const { browserConfig, nativeConfig, mobileConfig } = settings;
  const applying = [
    platform.browser && browserConfig,
    platform.native && nativeConfig,
    platform.mobile && mobileConfig,
  ].find((config) => config && config.useException);
  return applying ? { ...usualZoom, ...applying } : null;
}

export function ratioOf(
  percent: number,
  { minZoom, maxZoom }: Pick<ZoomSettings, 'minZoom' | 'maxZoom'>,
): number {
  return minZoom + ((maxZoom - minZoom) * percent) / 100;
}

export function percentOf(ratio: number, { minZoom, maxZoom }: ZoomSettings): number {
  return maxZoom === minZoom ? 0 : ((ratio - minZoom) / (maxZoom - minZoom)) * 100;
}
