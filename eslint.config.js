import js from '@eslint/js';
import imports from 'eslint-plugin-simple-import-sort';
import tseslint from 'typescript-eslint';
import { roomsRule } from './scripts/lint/rooms.js';

const slips = {
  'UnaryExpression[operator="void"] > CallExpression[callee.property.name="emit"]':
    'A listener that fails would end the program: announce() logs it.',
  'ObjectExpression > SpreadElement > ObjectExpression': 'Write the properties themselves, one a line.',
  'Literal[regex.pattern=/\\(\\?<[=!]/]': 'Safari before 16.4 cannot load a file with a lookbehind.',
};

const clock = 'Tests cannot set this clock: use now(), later() or sleep() of #core/time, or #system/time.';
/** Time and chance of the browser, in place of those that tests can set. */
const unsettable = {
  'CallExpression[callee.name=/^set(Timeout|Interval)$/]': clock,
  'MemberExpression[object.name="Date"][property.name="now"]': clock,
  'NewExpression[callee.name="Date"][arguments.length=0]': clock,
  'MemberExpression[object.name="Math"][property.name="random"]':
    'Tests cannot choose these numbers: use #core/random/Random, or #system/random.',
};

/** Forbids what the selectors find, each with its message. */
const without = (messages) => [
  'error',
  ...Object.entries(messages).map(([selector, message]) => ({ selector, message })),
];

export default tseslint.config(
  { ignores: ['dist/', '**/build/', 'node_modules/'] },
  js.configs.recommended,
  {
    plugins: { imports },
    // `npx eslint --fix` sorts them: packages first, then other rooms, then this one.
    rules: { 'imports/imports': ['error', { groups: [['^\\u0000', '^node:', '^@?\\w', '^#', '^\\.']] }] },
  },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommendedTypeChecked],
    languageOptions: { parserOptions: { project: './tsconfig.json', tsconfigRootDir: import.meta.dirname } },
    plugins: { house: { rules: { rooms: roomsRule } } },
    rules: {
      'house/rooms': 'error',
      'no-restricted-syntax': without(slips),
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-console': 'off',
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-floating-promises': ['error', { ignoreVoid: true }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      '@typescript-eslint/consistent-type-imports': 'error',
      // Hooks and ports are often asynchronous by contract, whatever one implementation needs.
      '@typescript-eslint/require-await': 'off',
      // Methods are handed over together with their owner: `emitter.on(event, this.update, this)`.
      '@typescript-eslint/unbound-method': 'off',
    },
  },
  {
    files: ['src/**/*.ts'],
    ignores: ['src/system/**', 'src/game/studies/**', '**/testing/**', '**/*.{test,bench}.ts'],
    rules: { 'no-restricted-syntax': without({ ...slips, ...unsettable }) },
  },
  {
    files: ['**/*.js', '**/*.mjs'],
    languageOptions: {
      globals: { process: 'readonly', console: 'readonly', setTimeout: 'readonly', clearTimeout: 'readonly' },
    },
  },
);
