import js from '@eslint/js';
import imports from 'eslint-plugin-simple-import-sort';
import tseslint from 'typescript-eslint';
import { roomsRule } from './scripts/lint/rooms.js';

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
      'no-restricted-syntax': [
        'error',
        {
          selector: 'UnaryExpression[operator="void"] > CallExpression[callee.property.name="emit"]',
          message: 'A listener that fails would end the program: announce() logs it.',
        },
        {
          selector: 'ObjectExpression > SpreadElement > ObjectExpression',
          message: 'Write the properties themselves, one a line.',
        },
      ],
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
    files: ['**/*.js', '**/*.mjs'],
    languageOptions: {
      globals: { process: 'readonly', console: 'readonly', setTimeout: 'readonly', clearTimeout: 'readonly' },
    },
  },
);
