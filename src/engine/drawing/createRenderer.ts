import 'pixi.js/filters';
import { Color, extensions, unsafeEvalSupported, WebGLRenderer } from 'pixi.js';
import { screen } from '../screen';
import { QuadPipe } from './Quad';

extensions.add(QuadPipe);

/**
 * Adds a canvas to an element of the page and keeps it as large as that. The element's background colour is used where
 * nothing is drawn. `draw` is called when the canvas is empty: after a resize, and when the graphics card has lost it.
 */
export async function createRenderer(host: HTMLElement, draw: () => void): Promise<WebGLRenderer> {
  // The content policy of some sites forbids functions that are made from texts.
  if (!unsafeEvalSupported()) await import('./withoutEval');
  const renderer = new WebGLRenderer();
  const { backgroundColor } = getComputedStyle(host);
  const background = new Color(backgroundColor).alpha === 1 ? { backgroundColor } : {};
  // Leaves out the parts of PixiJS that add listeners to the canvas: its event system, DOM layer and accessibility.
  await renderer.init({ skipExtensionImports: true, antialias: true, ...background, ...screen.frame });
  const { canvas } = renderer;
  Object.assign(canvas.style, { display: 'block', width: '100%', height: '100%' });
  host.append(canvas);

  const resize = () => {
    const { density } = screen;
    const [width, height] = [Math.round(host.clientWidth * density), Math.round(host.clientHeight * density)];
    if (!width || !height || (width === canvas.width && height === canvas.height)) return;
    renderer.resize(width, height);
    screen.resize({ width, height });
    draw();
  };
  resize();
  new ResizeObserver(resize).observe(host);
  canvas.addEventListener('webglcontextrestored', () => {
    // PixiJS does not notice that the textures are no longer bound.
    renderer.texture.resetState();
    draw();
  });
  return renderer;
}
