import type { Entity } from '../../entities/Entity';
import type { EntityViewComponent } from '../EntityViewComponent';
import { TimerViewComponent } from '../TimerViewComponent';
import { WebViewComponent } from '../WebViewComponent';

/** Changes what an item shows on top of its picture. */
export type EntityViewChange = (view: EntityViewComponent, entity: Entity) => void;

const toggle =
  (decorators: readonly string[], active: boolean): EntityViewChange =>
  (view) => {
    for (const type of decorators) {
      const node = view.getDecorator(type);
      if (node) node.active = active;
    }
  };

export const showDecorators = (...decorators: readonly string[]) => toggle(decorators, true);
export const hideDecorators = (...decorators: readonly string[]) => toggle(decorators, false);

/** The countdown on that decorator begins. The board does not wait for its end. */
export const startTimer =
  (decorator: string): EntityViewChange =>
  (view, entity) => {
    const node = view.getDecorator(decorator);
    const countdown = node?.getComponent(TimerViewComponent);
    const timer = entity.getComponent('timer');
    if (!node || !countdown || !timer) return;
    node.active = true;
    void countdown.startTimer(timer);
  };

export const stopTimer =
  (decorator: string): EntityViewChange =>
  (view) => {
    const countdown = view.getDecorator(decorator)?.getComponent(TimerViewComponent);
    if (countdown?.node.active) void countdown.stopTimer();
  };

/** The item gets its own colours back. */
export const hideWeb =
  (decorator = 'web'): EntityViewChange =>
  (view) =>
    void view.getDecorator(decorator)?.getComponent(WebViewComponent)?.hide();
