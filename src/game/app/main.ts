import './prefabs';
import '#game/scenes/main/mainScene';
import '#game/scenes/merge/mergeScene';
import '#game/scenes/start/startScene';
import { DI } from '#core/di/DI';
import { DIInjectRegistry, Inject } from '#core/di/Inject';
import { engine } from '#engine/engine';
import { showDevConsole } from '#framework/dev-console/showDevConsole';
import { AppConfig } from './services/AppConfig';

const di = new DI(AppConfig);
Inject.setRegistry(new DIInjectRegistry(di));
await engine.start();
// While the files load, the page shows a picture, or a message if one fails. The first scene replaces both.
document.getElementById('arrival')?.remove();
showDevConsole(di.services.DevConsole);
