import { GroupAnimation } from '#board/animations/CompositeAnimation';
import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { ActionAnimation } from '#board/view/animations/NodeAnimation';
import { colour } from '#content/palette';
import { Label } from '#engine/drawing/Label';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { by, par, seq, to, wait } from '#engine/runs/steps';
import { definePrefab } from '#engine/scenes/prefabs';
import { has, tree } from '#engine/scenes/tree';
import { flare, flash } from '#game/kit/effects/flash';
import {
  type LabelColorSettings,
  LabelPrefabAnimationViewComponent,
} from '#game/kit/effects/LabelPrefabAnimationViewComponent';
import type { PrefabAnimationRequest } from '#game/kit/effects/PrefabAnimationCreator';
import { text } from '#game/kit/pieces/texts';

/** The colours of the letters for each resource. */
const COLOURS: readonly LabelColorSettings[] = [
  { colorKey: 'resources/coin', labelColor: colour('gold') },
  { colorKey: 'resources/energy', labelColor: colour('cream') },
];

/** Builds a flash from which the amount of a resource rises. */
function build(): Node {
  const light = flash(170);
  const amount = text('', { size: 44, over: 'wood', scale: 0.4 });
  const rise = par(
    to(0.25, { scale: 1 }, easings.backOut),
    by(0.9, { y: 70 }, easings.sineOut),
    seq(wait(0.65), to(0.25, { opacity: 0 })),
  );
  const highlight = () => new GroupAnimation([flare(light), new ActionAnimation(amount, rise)]);
  const items = { highlight: { create: highlight } };
  return tree(
    'collectResource',
    { zIndex: 15 },
    light,
    amount,
    has(AnimationControllerComponent, { items }),
    has(LabelPrefabAnimationViewComponent, { label: amount.need(Label), colorSettings: COLOURS }),
  );
}

/** Sets the amount that the effect shows. */
export function showAmount(effect: Node, { resourceData, entity }: PrefabAnimationRequest): void {
  const resource = resourceData ?? entity?.getEnabledComponent('resource');
  if (!resource) return;
  const words = effect.need(LabelPrefabAnimationViewComponent);
  words.setLabelValue(`+${resource.amount}`);
  words.setColor(resource.type);
}

export const collectResource = definePrefab('merge/prefabs/effects/collectResource', build, [
  'merge/images/board',
  'resources/common',
]);
