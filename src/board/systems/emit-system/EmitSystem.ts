import { EmitComponent } from '../../components/EmitComponents';
import { LimitEmitComponent } from '../../components/LimitEmitComponent';
import type { Cell } from '../../entities/Cell';
import type { Entity } from '../../entities/Entity';
import { pushedState, type PushedStateName } from '../../entities/State';
import type { World } from '../../entities/World';
import type { EntitySystem } from '../EntitySystem';
import { PipelineProcessSystem } from '../System';
import type { EmitData, EmitRecord, EmitRefusal, EmitTrigger } from './EmitData';
import type { EmitProducer } from './EmitProducer';
import { type EmitStrategy, RandomEntityEmitStrategy } from './EmitStrategy';
import type { EmitTargetStrategy } from './EmitTargetStrategy';
import { EmitValidator } from './EmitValidator';

export interface EmitSystemOptions {
  world: World;
  entitySystem: EntitySystem;
  producers?: readonly EmitProducer[];
  /** The strategies by the `target` of emit components. */
  strategies?: Readonly<Record<string, EmitTargetStrategy>>;
  /** The strategies by the `type` of emit components. */
  emitStrategies?: Readonly<Record<string, EmitStrategy>>;
  /** Called in this order until one refuses. */
  validators?: readonly EmitValidator[];
  /** Components whose `maxEmitCount` limits the emits of their entity. */
  limits?: readonly ('lockOnChargeSpend' | 'lockOnEmit' | 'removeOnEmit')[];
}

/** Puts emitted entities onto the board. The systems after it collect what the emits cost. */
export class EmitSystem extends PipelineProcessSystem {
  static readonly STATE_EMIT = pushedState<EmitRecord>('EmitSystem.STATE_EMIT');
  /** All requests of the pass, whether anything was emitted or not. */
  static readonly STATE_PROCESS_EMIT_DATA = pushedState<EmitData>(
    Symbol('EmitSystem.STATE_PROCESS_EMIT_DATA'),
  );
  static readonly STATE_VALIDATE_ERROR = pushedState<EmitRefusal>(Symbol('EmitSystem.STATE_VALIDATE_ERROR'));

  static readonly VALIDATE_ERROR_NO_TARGET_CELL = Symbol('EmitSystem.VALIDATE_ERROR_NO_TARGET_CELL');
  static readonly VALIDATE_ERROR_NO_ENTITY = Symbol('EmitSystem.VALIDATE_ERROR_NO_ENTITY');
  static readonly VALIDATE_ERROR_MAX_EMIT_COUNT = Symbol('EmitSystem.VALIDATE_ERROR_MAX_EMIT_COUNT');

  readonly #options: Required<Omit<EmitSystemOptions, 'world' | 'entitySystem'>>;

  constructor({
    world,
    entitySystem,
    producers = [],
    strategies = {},
    emitStrategies = { [EmitComponent.TYPE_RANDOM]: new RandomEntityEmitStrategy({ entitySystem }) },
    validators = [],
    limits = [],
  }: EmitSystemOptions) {
    super({ world });
    this.#options = { producers, strategies, emitStrategies, validators, limits };
  }

  override process(): boolean {
    const requests = this.getEmitData();
    this.processEmitData(requests);
    return requests.length > 0 && this.world.hasState([this.stateKey]);
  }

  // These methods are the steps of an emit. Subclasses can override each of them.

  /** The state that holds what was emitted. */
  protected get stateKey(): PushedStateName<EmitRecord> {
    return EmitSystem.STATE_EMIT;
  }

  protected getEmitData(): readonly EmitData[] {
    return this.#options.producers.flatMap((producer) => producer.produce(this.world));
  }

  protected processEmitData(requests: readonly EmitData[]): void {
    for (const request of requests) {
      this.#emitBatch(request);
      this.world.pushState(EmitSystem.STATE_PROCESS_EMIT_DATA, request);
    }
  }

  /** Returns why the emitter may not emit, or null when it may. `index` is explained at `EmitValidator`. */
  protected validateEmit(emitter: Entity, trigger: EmitTrigger, index: number): EmitRefusal | null {
    for (const component of this.#options.limits) {
      const limit = emitter.getEnabledComponent(component);
      if (limit && limit.currentEmitCount >= limit.maxEmitCount)
        return { code: EmitSystem.VALIDATE_ERROR_MAX_EMIT_COUNT, data: { component } };
    }
    for (const validator of this.#options.validators) {
      const result = validator.validateEmit(emitter, trigger, index);
      if (result.code !== EmitValidator.VALIDATE_SUCCESS) return result;
    }
    return null;
  }

  protected getTargetCell(target: string, data: EmitData): Cell | null {
    const strategy = this.#options.strategies[target];
    if (!strategy) throw new Error(`Not found EmitTargetStrategy: ${target}`);
    return strategy.getEmitTarget(data);
  }

  protected createEmitEntity(type: string, data: EmitData): Entity | null {
    const strategy = this.#options.emitStrategies[type];
    if (!strategy) throw new Error(`Not found EmitStrategy: ${type}`);
    return strategy.getEmitEntity(data);
  }

  /** Counts the emit of an entity. */
  protected updateEmit(emitter: Entity): void {
    for (const limit of emitter.getEnabledComponentsByClass(LimitEmitComponent)) limit.currentEmitCount++;
  }

  /** Emits as many entities as the component says, until one is refused. */
  #emitBatch(data: EmitData): void {
    const component = data.entity.getEnabledComponent(data.trigger);
    if (!component) return;
    // A generator can emit by a tap and automatically in the same pass. Emits by taps are paid after this system, so
    // they still have to be counted here.
    const unpaid = this.world
      .pushed(this.stateKey)
      .filter(({ emitterEntity, trigger }) => emitterEntity === data.entity && trigger === 'emitOnTap');
    for (let count = 0; count < component.emitCount; count++) {
      const refusal = this.#emit(data, component, unpaid.length + count);
      if (!refusal) continue;
      this.world.pushState(EmitSystem.STATE_VALIDATE_ERROR, refusal);
      return;
    }
  }

  #emit(data: EmitData, { target = '', type = '' }: EmitComponent, index: number): EmitRefusal | null {
    const { grid, cell, entity, trigger } = data;
    const refusal = this.validateEmit(entity, trigger, index);
    if (refusal) return refusal;

    const emitter = { grid, trigger, emitterCell: cell, emitterEntity: entity };
    // Find the cell before drawing a candidate, whose amount would be lowered even if the board is full.
    const targetCell = this.getTargetCell(target, data);
    if (!targetCell) return { code: EmitSystem.VALIDATE_ERROR_NO_TARGET_CELL, ...emitter };

    const newEntity = this.createEmitEntity(type, data);
    if (!newEntity) return { code: EmitSystem.VALIDATE_ERROR_NO_ENTITY, ...emitter };

    const prevEntity = targetCell.getEntity(newEntity.layer);
    targetCell.setEntity(newEntity);
    this.updateEmit(entity);
    this.world.pushState(this.stateKey, { prevEntity, newEntity, targetCell, ...emitter });
    return null;
  }
}
