import 'pixi.js/filters';
import { Color, extensions, WebGLRenderer } from 'pixi.js';
import { screen } from '../screen';
import { QuadPipe } from './Quad';

extensions.add(QuadPipe);

/**
 * Opens the picture in an element of the page, whose colour shows where nothing is drawn, and keeps it as large as
 * the element. A new size empties the canvas: `draw` then has to fill it before the browser shows it.
 */
export async function createRenderer(host: HTMLElement, draw: () => void): Promise<WebGLRenderer> {
  const renderer = new WebGLRenderer();
  const { backgroundColor } = getComputedStyle(host);
  const background = new Color(backgroundColor).alpha === 1 ? { backgroundColor } : {};
  // PixiJS's own touches, DOM layer and screen reader support would listen on the canvas beside ours.
  await renderer.init({ skipExtensionImports: true, antialias: true, ...background, ...screen.frame });
  const { canvas } = renderer;
  Object.assign(canvas.style, { display: 'block', width: '100%', height: '100%' });
  host.append(canvas);

  const resize = () => {
    const ratio = window.devicePixelRatio;
    const [width, height] = [Math.round(host.clientWidth * ratio), Math.round(host.clientHeight * ratio)];
    if (!width || !height || (width === canvas.width && height === canvas.height)) return;
    renderer.resize(width, height);
    screen.resize({ width, height });
    draw();
  };
  resize();
  new ResizeObserver(resize).observe(host);
  return renderer;
}
