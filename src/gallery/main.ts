import { engine } from '#engine/engine';
import { defineScene, scenes } from '#engine/scenes/scenes';
import { buildPage } from './page';
import { openServices } from './services';

defineScene('Gallery', buildPage, ['resources', 'merge/images', 'windows', 'gallery']);

openServices();
await Promise.all([engine.open(document.body), scenes.preload('Gallery')]);
await scenes.load('Gallery');
window.addEventListener('hashchange', () => void scenes.load('Gallery'));
