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
 * The compiler then names the module that the game's table lacks, and knows what a key stands for.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface MetaModules {}

export type ModuleKey = keyof MetaModules;

/** A record of modules. */
export type ModuleTable<Modules> = { readonly [Key in keyof Modules]: MetaModule };
