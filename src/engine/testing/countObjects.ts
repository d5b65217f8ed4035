import { CanvasTextMetrics, TextStyle } from 'pixi.js';
import { cdp } from 'vitest/browser';

/**
 * How many objects the test keeps, without garbage. Unlike the size of the memory, this does not grow with what the
 * browser itself puts there, such as compiled code.
 */
export async function countObjects(): Promise<number> {
  measureTexts();
  const session = cdp();
  const call = (objectId: string | undefined, body: string, returnByValue = false) =>
    session.send('Runtime.callFunctionOn', {
      objectId,
      returnByValue,
      functionDeclaration: `function () { return ${body}; }`,
    });
  // The test runs in a frame of the page. Only objects of the world in which the prototype was found are counted.
  const expression = 'document.querySelector("iframe").contentDocument';
  const { result: seen } = await session.send('Runtime.evaluate', { expression });
  const { node } = await session.send('DOM.describeNode', { objectId: seen.objectId });
  const { object } = await session.send('DOM.resolveNode', { backendNodeId: node.backendNodeId });
  const { result: prototype } = await call(object.objectId, 'Object.prototype');
  const { objects } = await session.send('Runtime.queryObjects', { prototypeObjectId: prototype.objectId! });
  const { result: count } = await call(objects.objectId, 'this.length', true);
  for (const { objectId } of [seen, object, prototype, objects])
    await session.send('Runtime.releaseObject', { objectId: objectId! });
  return count.value as number;
}

/** PixiJS remembers the last thousand texts that it has measured. Fills that up, so that they do not count. */
function measureTexts(): void {
  const style = new TextStyle();
  for (let i = 0; i < 1000; i++) CanvasTextMetrics.measureText(String(i), style);
}
