import { asset } from '#engine/assets/bundles';
import { engine } from '#engine/engine';
import { defineScene, scenes } from '#engine/scenes/scenes';
import type { Translations } from '#framework/i18n/I18N';
import { buildPage } from './page';
import { openServices } from './services';

defineScene('Gallery', buildPage, [
  ...['resources', 'merge/images', 'windows', 'rewards', 'gallery', 'dialogs'],
  'i18n/common',
]);

await Promise.all([engine.open(document.body), scenes.preload('Gallery')]);
openServices(asset('i18n/common/en', 'json').json as Translations);
await scenes.load('Gallery');
window.addEventListener('hashchange', () => void scenes.load('Gallery'));
