import 'pixi.js/filters';
import { WebGLRenderer } from 'pixi.js';
import { screen } from '../screen';

/** Opens the picture in an element of the page and keeps it as large as the element. */
export async function createRenderer(host: HTMLElement): Promise<WebGLRenderer> {
  const renderer = new WebGLRenderer();
  // PixiJS's own touches, DOM layer and screen reader support would listen on the canvas beside ours.
  await renderer.init({ skipExtensionImports: true, antialias: true, ...screen.frame });
  const { canvas } = renderer;
  Object.assign(canvas.style, { display: 'block', width: '100%', height: '100%', touchAction: 'none' });
  host.append(canvas);

  const resize = () => {
    const ratio = window.devicePixelRatio;
    const [width, height] = [Math.round(host.clientWidth * ratio), Math.round(host.clientHeight * ratio)];
    if (!width || !height) return;
    renderer.resize(width, height);
    screen.resize({ width, height });
  };
  resize();
  new ResizeObserver(resize).observe(host);
  return renderer;
}
