import { engine } from '../engine';
import type { Vec2 } from '../geometry';

/** A finger on the canvas. Each call sends one browser event, and lets promises that it has settled continue. */
export function finger(pointerId = 1) {
  const send = (type: string) => async (point: Vec2) => {
    const canvas = engine.renderer!.canvas;
    const { left, bottom } = canvas.getBoundingClientRect();
    const place = { clientX: left + point.x, clientY: bottom - point.y };
    canvas.dispatchEvent(new PointerEvent(type, { pointerId, ...place, bubbles: true }));
    await new Promise((resolve) => setTimeout(resolve));
  };
  const [down, move, up] = [send('pointerdown'), send('pointermove'), send('pointerup')];
  const tap = async (point: Vec2) => {
    await down(point);
    await up(point);
  };
  return { down, move, up, tap };
}
