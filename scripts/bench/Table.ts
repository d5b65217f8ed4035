import type { Reporter, SerializedError, TestModule } from 'vitest/node';
import type { Figure } from '#system/testing/figures';

const written = ({ value, unit }: Figure) =>
  `${value < 100 ? Number(value.toPrecision(3)) : Math.round(value)} ${unit}`;

/** Prints the results of all benchmarks with their aims as one table. */
export default class Table implements Reporter {
  onTestRunEnd(modules: readonly TestModule[], errors: readonly SerializedError[]): void {
    const rows = [['', 'measured', 'aim']];
    const failures = [...errors];
    for (const module of modules) {
      failures.push(...module.errors());
      for (const bench of module.children.allTests()) {
        const { figure } = bench.meta();
        failures.push(...(bench.result().errors ?? []));
        if (!figure) continue;
        const { value, aim = Infinity } = figure;
        const goal = aim === Infinity ? '' : `at most ${aim}${value > aim ? ': missed' : ''}`;
        rows.push([bench.name, written(figure), goal]);
      }
    }
    const widths = [0, 1].map((column) => Math.max(...rows.map((row) => row[column]!.length)));
    for (const row of rows)
      console.log(row.map((cell, column) => cell.padEnd(widths[column] ?? 0)).join('   '));
    for (const { stack, message } of failures) console.error(`\n${stack ?? message}`);
  }
}
