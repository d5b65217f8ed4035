import { expect, test } from 'vitest';
import { Input } from '../../input/Input';
import { InputHandler } from '../../input/InputHandler';
import { InputSystem } from '../../input/InputSystem';
import { TestBoard } from '../../testing/TestBoard';
import { InputSelectionProducer, type InputSelectionProducerOptions } from './InputSelectionProducer';

const { SOURCE_INPUT_RAW, SOURCE_INPUT_DROP } = InputSelectionProducer;

class GreedyHandler extends InputHandler {
  override handle(): boolean {
    return true;
  }
}

test.each<[string, InputHandler, InputSelectionProducerOptions, symbol | undefined]>([
  ['raw', new InputHandler(), {}, SOURCE_INPUT_RAW],
  ['raw', new GreedyHandler(), {}, undefined],
  ['raw', new GreedyHandler(), { permanent: true }, SOURCE_INPUT_RAW],
  ['drop', new InputHandler(), {}, undefined],
  ['drop', new InputHandler(), { inputTypes: ['raw', 'drop'] }, SOURCE_INPUT_DROP],
])('a %s input, handled by %o, selects with %j: %o', (type, handler, options, source) => {
  const board = new TestBoard('a1');
  const { world } = board;
  const { cell, entity } = board.spot(0, 0);
  new InputSystem({ world, handlers: [handler] }).process(new Input({ type, data: { cell } }));
  expect(new InputSelectionProducer(options).produce(world)).toEqual(source ? { source, cell, entity } : {});
});
