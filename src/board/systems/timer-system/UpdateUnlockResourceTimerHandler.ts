import type { Price } from '../../components/ResourceComponents';
import type { TimerComponent } from '../../components/TimerComponent';
import type { Entity } from '../../entities/Entity';
import { pushedState } from '../../entities/State';
import type { World } from '../../entities/World';
import type { UpdateTimerHandler } from './TimerSystem';

/** Lowers the price for opening a lock with the time that the player has already waited. */
export class UpdateUnlockResourceTimerHandler implements UpdateTimerHandler {
  static readonly STATE_UPDATE_UNLOCK_RESOURCE = pushedState<{ entity: Entity; updatedResource: Price }>(
    Symbol('UpdateUnlockResourceTimerHandler.STATE_UPDATE_UNLOCK_RESOURCE'),
  );

  handle(timer: TimerComponent, entity: Entity, world: World): boolean {
    const lock = entity.getEnabledComponent('lock');
    return lock !== null && updateUnlockPrice(world, entity, lock.type, this.getFactor(timer, entity));
  }

  /** Returns the factor by which the initial price is multiplied. */
  protected getFactor({ timeLeft, duration }: TimerComponent, _entity: Entity): number {
    return timeLeft / (duration || 1);
  }
}

/** Returns whether the price has changed. */
export function updateUnlockPrice(world: World, entity: Entity, lockType: string, factor: number): boolean {
  const prices = entity.getEnabledComponent('unlockByResource');
  const initial = prices?.getInitialUnlockResource(lockType);
  const current = prices?.getUnlockResource(lockType);
  if (!entity.hasEnabledComponent('reduceUnlockByResource') || !prices || !initial || !current) return false;

  const amount = Math.ceil(initial.amount * factor);
  if (amount === current.amount) return false;
  const updatedResource = { type: current.type, amount };
  prices.setUnlockResource(lockType, updatedResource);
  world.pushState(UpdateUnlockResourceTimerHandler.STATE_UPDATE_UNLOCK_RESOURCE, { entity, updatedResource });
  return true;
}
