import type { IGetter } from '#core/getters/IGetter';
import { Label } from '#engine/drawing/Label';
import { scenes } from '#engine/scenes/scenes';
import type { Presenter } from './Presenter';

export interface LabelPresenterOptions {
  readonly value: IGetter<string>;
  /** Path of the label's node in the running scene, such as "Canvas/appVersion". */
  readonly path: string;
}

/** Sets the text of a label. */
export class LabelPresenter implements Presenter {
  constructor(private readonly options: LabelPresenterOptions) {}

  async init(): Promise<void> {
    const { value, path } = this.options;
    const label = scenes.find(path)?.getComponent(Label);
    if (!label) throw new Error(`No label in the scene: ${path}`);
    label.string = value.get();
  }
}
