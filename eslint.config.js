const { defineConfig } = require('eslint/config');
const expo = require('eslint-config-expo/flat');

const HERMES_LACKS = [
  { property: 'toSorted', message: 'Hermes lacks it: sort a copy.' },
  {
    object: 'Intl',
    allowProperties: ['Collator', 'NumberFormat', 'DateTimeFormat'],
    message: 'Hermes lacks it.',
  },
];

module.exports = defineConfig([
  {
    ignores: [
      'node_modules',
      'android',
      'dist',
      '.cache',
      '.expo',
      'playwright-report',
      '**/*.json',
    ],
  },
  expo,
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-explicit-any': 'error',
      'import/no-duplicates': ['error', { 'prefer-inline': true }],
      'react-hooks/exhaustive-deps': 'error',
      // These serve React Compiler, which is off: the price table changes in place.
      'react-hooks/refs': 'off',
      'react-hooks/immutability': 'off',
      'react-hooks/purity': 'off',
      'react-hooks/preserve-manual-memoization': 'off',
      'react-hooks/set-state-in-effect': 'off',
    },
  },
  {
    // A schema and the type inferred from it share the record's name.
    files: ['packages/contract/src/schemas/**/*.ts'],
    rules: {
      '@typescript-eslint/no-redeclare': 'off',
      'import/no-named-as-default': 'off',
    },
  },
  {
    // Playwright reads a fixture's needs off its pattern, even when it needs nothing.
    files: ['e2e/**/*.ts'],
    rules: { 'no-empty-pattern': 'off' },
  },
  {
    // What Hermes lacks although the types of its year have it; tsconfig.json refuses the newer.
    files: ['src/**/*.{ts,tsx}', 'packages/{domain,contract}/**/*.ts'],
    ignores: ['**/*.test.{ts,tsx}'],
    rules: {
      'no-restricted-properties': [
        'error',
        ...HERMES_LACKS,
        {
          object: 'router',
          property: 'push',
          message: '`openScreen` goes back to a screen that is open already.',
        },
      ],
      'no-restricted-syntax': [
        'error',
        {
          selector: "[callee.name='RegExp'][arguments.1.value=/v/]",
          message: 'Hermes lacks the `v` flag.',
        },
      ],
    },
  },
  {
    // Nobody is signed in yet, so no screen lies open for `openScreen`.
    files: ['src/features/account/sign-in/**', 'src/ui/navigation/open-screen.ts'],
    rules: { 'no-restricted-properties': ['error', ...HERMES_LACKS] },
  },
  {
    // Schemas weigh on every rider's download: the app takes only their types.
    files: ['src/**/*.{ts,tsx}', 'packages/domain/**/*.ts'],
    ignores: ['**/*.test.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: ['@tavo/contract/schemas/*', 'typebox', 'typebox/*'],
              allowTypeImports: true,
              message: 'Import the type only: schemas must stay out of the app bundle.',
            },
            {
              group: ['@tavo/local-park/*'],
              message: 'The local park is for development and tests.',
            },
            { group: ['@react-navigation/*'], message: 'expo-router re-exports what is needed.' },
          ],
        },
      ],
    },
  },
  {
    // Not even for types: the contract is made of the domain's sets, and would close a circle.
    files: ['packages/domain/**/*.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            {
              group: ['@tavo/*', '**/contract/**', '@/*'],
              message: 'The domain names the fields that it reads itself.',
            },
          ],
        },
      ],
    },
  },
]);
