import type { IGetter } from '#core/getters/IGetter';
import type { Asset } from '#engine/assets/Asset';
import { BundleLoadTask } from '../../loading/BundleLoadTask';
import type { LoadTask } from '../../loading/LoadTask';
import type { ResourceExtractor } from '../../resources/PrefabResourceExtractor';
import { MetaModuleResourceHandler } from '../MetaModuleResourceHandler';
import type { NamedScenarios, ScenarioMetaModule } from './ScenarioMetaModule';

export interface ScenarioResourceHandlerOptions {
  readonly moduleResolver: IGetter<ScenarioMetaModule | null>;
  /** Find the assets that the steps need. */
  readonly extractors: readonly ResourceExtractor[];
}

/**
 * Passes loaded scenarios to the module, and requests the assets that their steps need.
 * @waiting for scenarios that come as files, with the prefabs that their steps name
 */
export class ScenarioResourceHandler extends MetaModuleResourceHandler<ScenarioMetaModule> {
  readonly #extractors: readonly ResourceExtractor[];

  constructor({ moduleResolver, extractors }: ScenarioResourceHandlerOptions) {
    super(moduleResolver);
    this.#extractors = extractors;
  }

  protected override async handleArray(assets: readonly Asset[]): Promise<LoadTask[]> {
    const scenarios = assets.flatMap((asset) =>
      'json' in asset ? Object.entries(asset.json as NamedScenarios) : [],
    );
    for (const [name, scenario] of scenarios) this.getModule()?.setScenario(name, scenario);
    const steps = scenarios.flatMap(([, scenario]) => scenario.flat());
    const sources = steps.flatMap((step) => this.#extractors.flatMap((extractor) => extractor.extract(step)));
    return sources.map((source) => new BundleLoadTask(source));
  }
}
