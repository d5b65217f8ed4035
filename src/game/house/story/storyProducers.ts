import { AnimationControllerComponent } from '#board/view/animations/AnimationControllerComponent';
import { fromScreen } from '#engine/drawing/stage';
import type { Vec2 } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import { easings } from '#engine/runs/easings';
import { to } from '#engine/runs/steps';
import { scenes } from '#engine/scenes/scenes';
import { screen } from '#engine/screen';
import { inBackground } from '#framework/inBackground';
import { nextTap } from '#framework/scenarios/nextTap';
import { actOf, type ScenarioProducer } from '#framework/scenarios/Scenario';
import type { ScenarioProducers } from '#framework/scenarios/ScenarioManager';
import type { ScenarioRun } from '#framework/scenarios/ScenarioRun';
import {
  describeTarget,
  type ScenarioTarget,
  type TargetResolver,
} from '#framework/scenarios/TargetResolver';
import { currentPresenter as presenter } from '#game/kit/presenters/currentPresenter';
import { Playback } from '#game/kit/sounds/AudioConfig';
import { ShakeAnimation } from '#game/kit/tweens/gestures';
import { TweenBuilder } from '#game/kit/tweens/TweenBuilder';
import type { Reward } from '#game/player/Reward';
import type { PlaySound } from '#game/player/sounds/PlaySound';
import { type Appearance, drop, type FlyingRewards } from '#game/rewards/view/FlyingRewards';
import { taskCard } from '../marks/markLook';
import type { MapState } from '../modules/MapMetaModule';
import type { MapTarget } from '../modules/ObjectMetaModule';
import type { TiledMapManager } from '../states/TiledMapManager';
import type { AdventureTask } from '../tasks/AdventureTask';
import type { Company } from './company';

type Layer = 'UI' | 'UIWidgets' | 'TaskMark' | 'ForceButtons';

/** How rewards appear when the player receives them. */
type AnimationKey = 'reward' | 'purchaseReward';

declare module '#framework/scenarios/TargetResolver' {
  interface ScenarioTargets {
    /** A point of the map. */
    map: MapTarget;
  }
}

declare module '#framework/scenarios/Scenario' {
  interface ScenarioSteps {
    /** Shows and hides parts of the interface. Without targets, the step applies to all of them. */
    ui: { action: 'show-ui' | 'hide-ui' | 'sync-ui'; targets?: readonly string[]; sync?: boolean };
    ForceUI: { action: 'show-force-ui' | 'hide-force-ui'; targets?: readonly string[] };
    cinema: { action: 'show-cinema' | 'hide-cinema' };
    picture: { action: 'show-picture' | 'hide-picture'; target?: string; options?: readonly string[] };
    marks: { action: 'marks-show' | 'marks-hide' | 'marks-update'; taskId?: number };
    map: { state: MapState };
    mapCamera: {
      target?: MapTarget | string | null;
      follow?: boolean;
      zoom?: number;
      duration?: number;
      /** People whom the camera has to show together with the target. It comes as close as it can. */
      near?: Company;
    };
    /** Changes a person or a vehicle on the map. */
    mapObject: {
      target: string;
      enabled?: boolean;
      to?: MapTarget | null;
      direction?: MapTarget | string;
      duration?: number;
    };
    animation: { target: ScenarioTarget; animation: string; sync?: boolean };
    fade: { target: ScenarioTarget; opacity?: number; duration?: number };
    setParent: { node: ScenarioTarget; parent: ScenarioTarget };
    moveTo: {
      target: ScenarioTarget;
      /**
       * A point or person of the map, or the middle of other nodes. Without a goal, the node moves to the point with its own
       * name at the object that changed last.
       */
      to?: ScenarioTarget;
      /** Whether the node moves until the goal is in the middle of the screen. */
      centering?: boolean;
      offset?: Partial<Vec2>;
      duration?: number;
    };
    /** Lets the card of a task fly to the counter of tasks. */
    tasks: { action: 'new-task'; task: Pick<AdventureTask, 'icon'>; target: ScenarioTarget };
    /** Lets rewards fly to their counters. */
    reward: { rewards: readonly Reward[]; from: ScenarioTarget; animationKey?: AnimationKey };
  }
}

/**
 * Shows or hides those of the layers that a step names; all of them if it names none. A run hides a layer only once,
 * however often its steps do so, and shows it again when it is stopped. Without a run, a layer stays hidden.
 */
const moveLayers = (
  layers: readonly Layer[],
  way: 'show' | 'hide',
  targets: readonly string[] = [],
  run?: ScenarioRun,
) => {
  const named = layers.filter((layer) => targets.length === 0 || targets.includes(layer));
  return Promise.all(
    named.map(async (layer) => {
      const part = presenter(layer);
      const isHidden = run?.drop('hidden', layer);
      if (way === 'show') return part?.show();
      const hiding = isHidden ? undefined : part?.hide();
      run?.hold('hidden', layer, () => part?.show());
      return hiding;
    }),
  );
};

const ui: ScenarioProducer<'ui'> = ({ action, targets, sync = true }, run) => {
  const move = (way: 'show' | 'hide') => () => {
    const moved = moveLayers(['UI', 'UIWidgets', 'TaskMark'], way, targets, run);
    return sync ? moved : inBackground(moved);
  };
  return actOf(action, {
    'show-ui': move('show'),
    'hide-ui': move('hide'),
    'sync-ui': () => presenter('UserItem')?.sync(),
  });
};

/** The story does not wait for the end of the movement. */
const meanwhile = (move: Promise<void> | undefined): void => {
  if (move) inBackground(move);
};

const picture: ScenarioProducer<'picture'> = ({ action, target = '', options = [] }) => {
  // The picture comes while the steps before it play.
  if (action === 'show-picture') presenter('Illustration')?.prepare(target);
  return actOf(action, {
    'show-picture': async () => {
      const isShown = await presenter('Illustration')?.show(target, options);
      if (isShown && options.includes('waitInput')) await nextTap([scenes.current.child('Canvas')]);
    },
    'hide-picture': () => meanwhile(presenter('Illustration')?.hide()),
  });
};

const marks: ScenarioProducer<'marks'> = ({ action, taskId }) =>
  actOf(action, {
    'marks-show': () => presenter('TaskMark')?.show(taskId),
    'marks-hide': () => presenter('TaskMark')?.hide(taskId),
    'marks-update': () => presenter('TaskMark')?.update(),
  });

const mapCamera: ScenarioProducer<'mapCamera'> =
  ({ target, follow, zoom, duration, near }) =>
  async () => {
    const camera = presenter('MapCamera');
    if (target && near && typeof target === 'object') return camera?.comeNear(target, near, duration);
    if (target && follow) camera?.followToTarget(target);
    await Promise.all([
      target && !follow && camera?.scrollToTarget(target, duration),
      zoom !== undefined && Number.isFinite(zoom) && camera?.setZoom(zoom, duration ?? 0),
    ]);
  };

const mapObject: ScenarioProducer<'mapObject'> =
  ({ target, enabled, to: point, direction, duration }) =>
  async () => {
    const objects = presenter('MapObject');
    if (enabled !== undefined) await (enabled ? objects?.spawn(target) : objects?.hide(target));
    await Promise.all([
      point && objects?.move(target, point, duration),
      direction && objects?.rotate(target, direction),
    ]);
  };

const { quartInOut, sineInOut } = easings;

/** The curves in the flight of a new task's card. */
const CARD_WAY = [
  [70, 0.1],
  [-35, 0.5],
] as const;

/** Steps that change single nodes. */
function nodeProducers(resolver: TargetResolver) {
  const all = (
    target: ScenarioTarget,
    seconds: number | undefined,
    values: (node: Node) => Partial<Node> | null,
    ease = sineInOut,
  ) =>
    Promise.all(
      resolver.resolveTarget(target).map(async (node) => {
        const end = values(node);
        if (end && seconds) await node.run(to(seconds, end as Record<string, number>, ease)).done;
        else if (end) Object.assign(node, end);
      }),
    );
  return {
    animation:
      ({ target, animation, sync = true }) =>
      () => {
        const [node] = resolver.resolveTarget(target);
        if (!node) return console.warn(`Nothing to animate: ${describeTarget(target)}`);
        const controller = node.getComponent(AnimationControllerComponent);
        if (!controller) return console.warn('Not found AnimationControllerComponent', node.name);
        const playing = controller.run(animation);
        return sync ? playing : inBackground(playing);
      },
    fade:
      ({ target, opacity = 0, duration }) =>
      () =>
        all(target, duration, () => ({ opacity }), quartInOut),
    setParent:
      ({ node, parent }) =>
      () => {
        const [child, goal] = [resolver.resolveTarget(node)[0], resolver.resolveTarget(parent)[0]];
        if (!child || !goal || child.parent === goal) return;
        child.moveTo(goal);
        child.siblingIndex = Math.ceil(child.y);
      },
    moveTo:
      ({ target, to: place = { pointTarget: describeTarget(target) }, centering, offset, duration }) =>
      () =>
        all(target, duration, (node) => {
          const goal = presenter('MapObject')?.places.getPosition(place);
          if (!goal || !node.parent) return null;
          let { x, y } = node.parent.toLocal(goal);
          if (centering) {
            const { width, height } = screen.visible;
            const middle = fromScreen(node.parent, { x: width / 2, y: height / 2 });
            [x, y] = [node.x + middle.x - x, node.y + middle.y - y];
          }
          return { x: x + (offset?.x ?? 0), y: y + (offset?.y ?? 0) };
        }),
    tasks: ({ action, task, target }, run) =>
      actOf(action, {
        'new-task': async () => {
          const [goal] = resolver.resolveTarget(target);
          if (!goal) return;
          const node = taskCard(task);
          scenes.current.child('Canvas').addChild(node);
          run.hold('card', node, () => node.destroy());
          run.lift(node);
          await TweenBuilder.create(node).show().delay(0.3).run();
          // The tasks are counted in a wide frame, which would leave the screen if it grew further.
          new ShakeAnimation(goal, { delay: 0.5, duration: 0.5, angle: 2, scale: 1.1 }).start();
          await TweenBuilder.create(node).moveBezier(goal, 0.5, CARD_WAY).run();
          run.lower(node);
          run.drop('card', node);
          node.destroy();
        },
      }),
  } satisfies ScenarioProducers;
}

export interface StoryProducerOptions {
  readonly targetResolver: TargetResolver;
  readonly mapManager: Pick<TiledMapManager, 'change'>;
  readonly flyingRewards: Pick<FlyingRewards, 'hold' | 'pay'>;
  readonly playSound: PlaySound;
}

const flights: Readonly<Record<AnimationKey, Appearance | undefined>> = {
  reward: undefined,
  purchaseReward: drop,
};

/** The steps that tell the story in the house. Steps for parts that the scene does not have are ignored. */
export function storyProducers({
  targetResolver,
  mapManager,
  flyingRewards,
  playSound,
}: StoryProducerOptions) {
  return {
    ui,
    ForceUI: ({ action, targets }) =>
      actOf(action, {
        'show-force-ui': () => moveLayers(['ForceButtons'], 'show', targets),
        'hide-force-ui': () => moveLayers(['ForceButtons'], 'hide', targets),
      }),
    cinema: ({ action }) =>
      actOf(action, {
        'show-cinema': () => meanwhile(presenter('Cinema')?.show()),
        'hide-cinema': () => presenter('Cinema')?.hide(),
      }),
    picture,
    marks,
    map:
      ({ state }) =>
      () =>
        mapManager.change(state),
    mapCamera,
    mapObject,
    reward: ({ rewards, from, animationKey = 'purchaseReward' }) => {
      // The player owns the rewards already, but the counters change only when the rewards reach them.
      for (const reward of rewards) flyingRewards.hold(reward);
      return () => {
        const [source] = targetResolver.resolveTarget(from);
        const node = source ?? scenes.current.child('Canvas');
        playSound(Playback.Order);
        return flyingRewards.pay(rewards, node, flights[animationKey]);
      };
    },
    ...nodeProducers(targetResolver),
  } satisfies ScenarioProducers;
}
