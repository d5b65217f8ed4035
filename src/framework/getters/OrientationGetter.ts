import type { IGetter } from '#core/getters/IGetter';
import { screen } from '#engine/screen';

export const Orientations = { Landscape: 'landscape', Portrait: 'portrait' } as const;
export type Orientations = (typeof Orientations)[keyof typeof Orientations];

export class OrientationGetter implements IGetter<Orientations> {
  get(): Orientations {
    const { width, height } = screen.visible;
    return width >= height ? Orientations.Landscape : Orientations.Portrait;
  }
}
