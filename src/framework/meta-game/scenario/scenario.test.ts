import { expect, test } from 'vitest';
import { ValueGetter } from '#core/getters/ValueGetter';
import type { LoadTask } from '../../loading/LoadTask';
import { PrefabResourceExtractor } from '../../resources/PrefabResourceExtractor';
import { ScenarioKeyResolver, ScenarioMetaModule } from './ScenarioMetaModule';
import { ScenarioResourceHandler } from './ScenarioResourceHandler';

class Renamed extends ScenarioKeyResolver {
  override resolve = (name: string) => (this.isValid(name) ? `${name}-2` : name);
}

test('loaded scenarios are known by name, and what they show is asked for', async () => {
  const module = new ScenarioMetaModule({ scenarioKeyResolvers: [new Renamed(['intro'])] });
  const describe = async (moduleResolver: ValueGetter<ScenarioMetaModule | null>) => {
    const handler = new ScenarioResourceHandler({
      moduleResolver,
      extractors: [new PrefabResourceExtractor()],
    });
    const request = { src: 'common/scenarios', dest: 'main', params: {}, asFile: false };
    const tasks: LoadTask[] = await handler.handle(files, request);
    return tasks.map(({ description }) => description);
  };
  const [curtain, wait] = [{ type: 'ui', prefab: 'windows/curtain' }, { type: 'wait' }];
  const files = [
    { name: 'main', json: { intro: [[wait]], 'intro-2': [[curtain, wait], [curtain]] } },
    { name: 'animations', json: { outro: [] } },
  ];
  expect(await describe(new ValueGetter(null))).toHaveLength(2);
  expect(await describe(new ValueGetter(module))).toEqual([
    '[bundle] windows/curtain',
    '[bundle] windows/curtain',
  ]);
  expect(['intro', 'outro', 'toString'].map((name) => module.getScenario(name))).toEqual([
    [[curtain, wait], [curtain]],
    [],
    null,
  ]);
});
