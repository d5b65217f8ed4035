import { Cell } from '#board/entities/Cell';
import type { EntityOptions } from '#board/entities/EntityFactory';
import { ByConfigEntityFinder } from '#board/finders/ByConfigEntityFinder';
import { SaleInputHandler } from '#board/systems/sale-system/SaleInputHandler';
import { Task } from '#board/tasks/Task';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { asset } from '#engine/assets/bundles';
import type { Size } from '#engine/geometry';
import type { Node } from '#engine/nodes/Node';
import type { Translations } from '#framework/i18n/I18N';
import { textServices } from '#game/app/services/textServices';
import { createEntityInfoProducer } from '#game/merge/info/createEntityInfoProducer';
import { createEntityFactory } from '#game/merge/items/createEntityFactory';
import { MergeEntityConfig } from '#game/merge/items/MergeEntityConfig';
import { createEntityInfo } from '#game/merge/panel/createEntityInfo';
import type { EntityInfoStateData } from '#game/merge/panel/EntityInfoState';
import { infoPanel } from '#game/merge/panel/infoPanel';
import { lockSaleStrategy } from '#game/merge/sale/createSaleStrategy';

const entityFactory = createEntityFactory(MergeEntityConfig);

function selected(
  type: string,
  options?: EntityOptions,
  parts?: Record<string, number>,
): EntityInfoStateData {
  const entity = entityFactory.create(type, options);
  const delivery = entity.getComponent('task');
  if (delivery && parts) delivery.task = new Task({ id: 1, parts });
  const cell = new Cell();
  cell.setEntity(entity);
  return { input: 'raw', cell, entity, cellEntity: entity };
}

const locked = (type: string, seconds: number) => ({ lock: { type }, timer: { duration: seconds * 1000 } });

const samples = {
  nothing: () => ({ input: '' }),
  item: () => selected('seedbag-flowers-3'),
  worthless: () => selected('seedbag-flowers-1'),
  recharging: () =>
    selected('tool-box-6', {
      components: {
        ...locked('lockByChargeSpend', 45),
        charge: { currentPartCount: 0 },
        unlockByResource: { lockByChargeSpend: { amount: 4 } },
      },
    }),
  coin: () => selected('coin-4'),
  web: () => selected('garden-tool-4', { web: {} }),
  bubble: () => selected('tool-sculpt-8', { bubble: { expiredTimeout: 1 } }),
  chest: () => selected('chest-1'),
  opening: () =>
    selected('chest-1', { components: { ...locked('delayTimer', 480), activation: { activated: true } } }),
  plane: () => selected('delivery-1', {}, { 'fridge-food-2': 2, 'seedbag-flowers-3': 1 }),
  longList: () =>
    selected('delivery-1', {}, { 'fridge-food-2': 2, 'tool-dye-3': 1, 'palm-coconut-2': 1, 'coin-1': 1 }),
  travelling: () => selected('delivery-1', { components: locked('task', 500) }),
  idle: () => selected('delivery-1'),
  sold: () => ({ input: SaleInputHandler.INPUT_TYPE_SALE, sold: selected('tool-box-2').entity }),
} satisfies Record<string, () => EntityInfoStateData>;

export type InfoSample = keyof typeof samples;
export const infoSamples = Object.keys(samples) as InfoSample[];

/** The bundle "i18n" must be open. */
function readTexts(language: string) {
  const services = new DI(textServices);
  Inject.setRegistry(new DIInjectRegistry(services));
  const i18n = services.create('I18N');
  i18n.setDefaultLanguage(language);
  for (const topic of ['common', 'merge', 'entities']) {
    const texts = asset(`i18n/${topic}/${language}`, 'json').json as Translations;
    i18n.registerLanguage(language, texts, topic === 'common' ? '' : topic);
  }
  void i18n.init();
  return i18n;
}

/** Builds the panel with the information about an item in one of several states. */
export function samplePanel(name: InfoSample, { width, height }: Size, language = 'en'): Node {
  const i18n = readTexts(language);
  const panel = infoPanel();
  const click = () => console.info(name);
  const show = createEntityInfo({
    panel,
    i18n,
    infoProducer: createEntityInfoProducer({ catalogue: MergeEntityConfig, i18n }),
    entityFinder: new ByConfigEntityFinder(),
    saleStrategy: lockSaleStrategy,
    input: click,
    showLine: click,
    removeBubble: click,
  });
  panel.node.setSize(width, height);
  show(samples[name]());
  return panel.node;
}
