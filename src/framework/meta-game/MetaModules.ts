import type { MetaModule } from './MetaModule';

/**
 * The modules of the game by key. Each is declared beside its table:
 *
 *     declare module '#framework/meta-game/MetaModules' {
 *       interface MetaModules {
 *         dailyReward: IntervalRewardMetaModule;
 *       }
 *     }
 *
 * The compiler then reports a module that is missing in the game's table, and knows the class of each one.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface MetaModules {}

export type ModuleKey = keyof MetaModules;

/** A record of modules. */
export type ModuleTable<Modules> = { readonly [Key in keyof Modules]: MetaModule };
