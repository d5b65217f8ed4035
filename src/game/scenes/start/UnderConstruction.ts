import { colour } from '#content/palette';
import { bundles } from '#engine/assets/bundles';
import { Button } from '#engine/controls/Button';
import { Label } from '#engine/drawing/Label';
import { Component } from '#engine/nodes/Component';
import { to } from '#engine/runs/steps';
import { aligned, has, picture, tree } from '#engine/scenes/tree';
import { LoadingProgress } from './LoadingProgress';

/** What the rooms behind the start scene need. */
const NEXT = ['resources', 'merge', 'tasks', 'dialogs', 'i18n'];

/** Loads what comes next. As long as no room is open yet, it says so and shows the way to the gallery. */
export class UnderConstruction extends Component {
  override async start(): Promise<void> {
    const progress = this.node.findComponent(LoadingProgress)!;
    for (const [i, name] of NEXT.entries()) {
      const bundle = await bundles.open(name);
      await bundle.loadDir('', (done, total) => progress.setProgress((i + done / total) / NEXT.length));
    }
    progress.node.active = false;
    this.#tell();
  }

  #tell(): void {
    const door = picture(
      'resources/common/button-green',
      { y: -34, width: 300 },
      has(Button, { clicks: [() => location.assign('/gallery')] }),
      tree('name', { y: 6 }, has(Label, { string: 'To the gallery', fontSize: 32 })),
    );
    const sign = picture(
      'resources/common/panel',
      { name: 'sign', width: 620, height: 210, opacity: 0 },
      aligned({ bottom: 30, centerX: 0 }),
      tree(
        'text',
        { y: 54, color: colour('ink') },
        has(Label, { string: 'The rooms in here are still being built.', fontSize: 28 }),
      ),
      door,
    );
    this.node.addChild(sign);
    sign.run(to(0.4, { opacity: 255 }));
  }
}
