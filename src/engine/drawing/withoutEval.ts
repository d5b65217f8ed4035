// PixiJS makes functions from texts. This replaces them by slower ones that are written out.
import 'pixi.js/unsafe-eval';
