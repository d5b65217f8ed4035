// PixiJS makes functions from texts. This replaces them by slower ones that are written out. It is a file of its own,
// because the package has no types for `import()`.
import 'pixi.js/unsafe-eval';
