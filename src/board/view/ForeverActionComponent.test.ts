import { expect, test } from 'vitest';
import { engine } from '#engine/engine';
import { child, near, testRoot } from '#engine/testing/world';
import { ForeverActionComponent } from './ForeverActionComponent';

test.each([
  ['bounce', { scale: 1.04, opacity: 200 }, { scale: 0.97, opacity: 200 }, { scale: 1, opacity: 200 }],
  ['fuelIconBlink', { scale: 2, opacity: 255 }, { scale: 2, opacity: 0 }, { scale: 2, opacity: 255 }],
] as const)(
  '"%s" repeats until it is stopped, and changes no other properties of the node',
  (anim, up, down, rest) => {
    const node = child(testRoot(), 'mark', { scale: 2, opacity: 200 });
    const loops = node.addComponent(ForeverActionComponent, { anims: [anim] });
    const look = () => ({ scale: node.scale, opacity: node.opacity });
    loops.stopLoopAnim();
    expect(look()).toEqual({ scale: 2, opacity: 200 });
    loops.runLoopAnim(1);
    for (let round = 0; round < 2; round++) {
      void engine.step(0.5);
      loops.runLoopAnim(1);
      expect(look()).toEqual(near(up));
      void engine.step(0.5);
      expect(look()).toEqual(near(down));
    }
    loops.stopLoopAnim();
    void engine.step(0.5);
    expect(look()).toEqual(rest);
  },
);
