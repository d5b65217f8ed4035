/*
 * Attaches one `lockCreator` record to an entity under four different keys, so that the key tells
 * which event the record belongs to. Two of the components hold only the record. The other two
 * also inherit the emit counter of `LimitEmitComponent`, whose `serialize` saves a nonzero count
 * but not the record.
 */
import { Component } from '../entities/Component';
import { LimitEmitComponent, type LimitEmitOptions } from './LimitEmitComponent';
import type { LockOptions } from './LockComponent';
import type { TimerOptions } from './TimerComponent';

declare module '../entities/ComponentTypes' {
  interface ComponentTypes {
    lockOnCompleteEntityTask: LockOnCompleteEntityTaskComponent;
    lockOnActivate: LockOnActivateComponent;
    lockOnChargeSpend: LockOnChargeSpendComponent;
    lockOnEmit: LockOnEmitComponent;
  }
}

/** Describes a lock that the entity will get. `type` names the `EntityLockCreator`. */
export interface LockCreatorRecord {
  type: string;
  lock: LockOptions;
  timer?: TimerOptions;
}

interface LockCreatorOptions {
  lockCreator: LockCreatorRecord;
}

abstract class BaseLockCreatorComponent extends Component {
  readonly lockCreator: LockCreatorRecord;

  constructor({ lockCreator }: LockCreatorOptions) {
    super();
    this.lockCreator = lockCreator;
  }
}

export class LockOnCompleteEntityTaskComponent extends BaseLockCreatorComponent {
  static readonly KEY = 'lockOnCompleteEntityTask';
}

export class LockOnActivateComponent extends BaseLockCreatorComponent {
  static readonly KEY = 'lockOnActivate';
}

/**
 * Declares `lockCreator` a second time because a class has one base, and this one needs the
 * counter from `LimitEmitComponent`.
 */
abstract class LimitLockCreatorComponent extends LimitEmitComponent {
  readonly lockCreator: LockCreatorRecord;

  constructor({ lockCreator, ...limits }: LockCreatorOptions & LimitEmitOptions) {
    // The rest object holds only the counter options: `{ lockCreator, maxEmitCount: 5 }` passes on
    // `{ maxEmitCount: 5 }`, and the count starts at 0. Without a maximum the limit is Infinity.
    super(limits);
    this.lockCreator = lockCreator;
  }
}

export class LockOnChargeSpendComponent extends LimitLockCreatorComponent {
  static readonly KEY = 'lockOnChargeSpend';
}

/** @waiting for a generator that is locked after a number of emits */
export class LockOnEmitComponent extends LimitLockCreatorComponent {
  static readonly KEY = 'lockOnEmit';
}
