import type { Entity } from '../../entities/Entity';
import type { EntityViewComponent } from '../EntityViewComponent';
import { TimerViewComponent } from '../TimerViewComponent';
import { WebViewComponent } from '../WebViewComponent';

/** Changes the decorators of an item. */
export type EntityViewChange = (view: EntityViewComponent, entity: Entity) => void;

export const showDecorators =
  (...decorators: readonly string[]): EntityViewChange =>
  (view) => {
    for (const type of decorators) {
      const node = view.getDecorator(type);
      if (node) node.active = true;
    }
  };

export const hideDecorators =
  (...decorators: readonly string[]): EntityViewChange =>
  (view) => {
    for (const type of decorators) {
      const node = view.findDecorator(type);
      if (node) node.active = false;
    }
  };

/** Starts the countdown of a decorator. The board does not wait for its end. */
export const startTimer =
  (decorator: string): EntityViewChange =>
  (view, entity) => {
    const countdown = view.getDecorator(decorator)?.getComponent(TimerViewComponent);
    const timer = entity.getComponent('timer');
    if (countdown && timer) void countdown.startTimer(timer);
  };

export const stopTimer =
  (decorator: string): EntityViewChange =>
  (view) => {
    const countdown = view.findDecorator(decorator)?.getComponent(TimerViewComponent);
    if (countdown?.node.active) void countdown.stopTimer();
  };

/** Hides the web, and gives the item its own colour back. */
export const hideWeb =
  (decorator = 'web'): EntityViewChange =>
  (view) =>
    void view.findDecorator(decorator)?.getComponent(WebViewComponent)?.hide();
