import { assetAt } from '#engine/assets/bundles';
import { engine } from '#engine/engine';
import { defineScene, scenes } from '#engine/scenes/scenes';
import type { Translations } from '#framework/i18n/I18N';
import { buildPage } from './page';
import { openServices } from './services';

defineScene('Gallery', buildPage, [
  ...['resources', 'merge/images', 'windows', 'rewards', 'gallery', 'dialogs'],
  ...['people/face', 'people/heroes', 'i18n/common', 'i18n/merge'],
]);

await Promise.all([engine.open(document.body), scenes.preload('Gallery')]);
openServices((language) => {
  const table = (topic: string) => assetAt(`i18n/${topic}/${language}`, 'json').json as Translations;
  return { ...table('common'), merge: table('merge') };
});
await scenes.load('Gallery');
window.addEventListener('hashchange', () => void scenes.load('Gallery'));
