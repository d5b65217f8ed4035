import './scenes/start/startScene';
import { engine } from '#engine/engine';

await engine.start();
