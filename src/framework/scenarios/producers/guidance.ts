import { scenes } from '#engine/scenes/scenes';
import { CursorComponent } from '../../ui/cursor/CursorComponent';
import { nextTap } from '../nextTap';
import { actOf, type ScenarioProducer } from '../Scenario';
import { describeTarget, type ScenarioTarget, type TargetResolver } from '../TargetResolver';

type Targets = readonly ScenarioTarget[];

declare module '../Scenario' {
  interface ScenarioSteps {
    /** Dims the screen. */
    backdrop: { action: 'show' | 'hide' };
    /** Draws nodes above the dim layer. */
    highlight: {
      targets: Targets;
      action?: 'highlight' | 'unhighlight';
      /** Whether they can be touched. */
      input?: boolean;
      group?: string;
    };
    input: { action: 'wait' | 'attach' | 'detach' | 'lock' | 'unlock'; targets?: Targets };
    /** The hand that points. Options that a step leaves out keep their values. */
    cursor: {
      cursor: ScenarioTarget;
      action?: 'show' | 'hide';
      /** The hand points at the middle of each place. */
      path?: readonly Targets[];
      /** The hand disappears while the player drags one of these. */
      input?: Targets;
      state?: string;
      repeatForever?: boolean;
      hideOnTouchStart?: boolean;
      animate?: boolean;
      duration?: number;
      waitDuration?: number;
      scale?: number;
    };
  }
}

export const backdropProducer: ScenarioProducer<'backdrop'> = ({ action }, run) =>
  actOf(action, { show: () => run.dim(), hide: () => run.undim() });

export const highlightProducer =
  (resolver: TargetResolver): ScenarioProducer<'highlight'> =>
  ({ targets, action, input, group }, run) =>
  () => {
    for (const node of resolver.resolveTargets(targets))
      if (action === 'unhighlight') run.lower(node);
      else run.lift(node, { ...(input !== undefined && { input }), ...(group && { group }) });
  };

export const inputProducer =
  (resolver: TargetResolver): ScenarioProducer<'input'> =>
  ({ action, targets = [] }, run) => {
    const nodes = () => resolver.resolveTargets(targets);
    const wait = async () => {
      if (targets.length > 0) return nextTap(nodes());
      // A tap while a hint is typed only speeds up its text.
      await run.speech;
      await nextTap([scenes.current.child('Canvas')]);
    };
    return actOf(action, {
      wait,
      attach: () => nodes().forEach((node) => run.open(node)),
      detach: () => nodes().forEach((node) => run.close(node)),
      lock: () => run.lock(),
      unlock: () => run.unlock(),
    });
  };

export const cursorProducer =
  (resolver: TargetResolver): ScenarioProducer<'cursor'> =>
  (step, run) => {
    const holders = resolver.resolveTarget(step.cursor);
    const cursor = holders.map((node) => node.getComponent(CursorComponent)).find((found) => found !== null);
    if (!cursor) throw new Error(`Not found Cursor by target: ${describeTarget(step.cursor)}`);
    return () => {
      const { action, path, input, state, animate, duration, waitDuration } = step;
      if (input) cursor.setInputTargets(resolver.resolveTargets(input));
      if (path) cursor.setMovePath(path.map((place) => resolver.resolveTargets(place)));
      if (state) cursor.setState(state);
      else cursor.setDefaultState();
      cursor.setRepeatForever(step.repeatForever ?? true);
      if (step.hideOnTouchStart) cursor.setHideOnTouchStart(true);
      run.drop('cursor', cursor);
      if (action === 'hide') cursor.hide(animate);
      else {
        run.hold('cursor', cursor, () => cursor.isValid && cursor.hide(false));
        cursor.show(animate, duration, waitDuration);
      }
      cursor.setScale(step.scale);
    };
  };
