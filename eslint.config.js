const expo = require('eslint-config-expo/flat');

const house = require('./scripts/lint');

module.exports = [
  ...expo,
  {
    ignores: [
      'dist/**',
      'build/**',
      'test-results/**',
      'node_modules/**',
      'coverage/**',
      'android/**',
      'ios/**',
    ],
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['**/*.test.*'],
    plugins: { house },
    rules: { 'house/texts-by-hook': 'error' },
  },
  // A description gives a reader and a type of the same name.
  { files: ['src/contract/**'], rules: { '@typescript-eslint/no-redeclare': 'off' } },
  // Playwright reads from a fixture's first parameter what it needs, also when that is nothing.
  { files: ['e2e/**'], rules: { 'no-empty-pattern': 'off' } },
  // A mock's factory runs before the imports.
  {
    files: ['jest.setup.ts', '**/*.test.*'],
    rules: { '@typescript-eslint/no-require-imports': 'off' },
  },
  {
    // What draws may use what doesn't, never the other way round.
    files: ['src/services/**', 'src/i18n/**', 'src/contract/**'],
    ignores: ['**/*.test.*'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            '@/screens/*',
            '@/components/*',
            '@/shell/*',
            '**/screens/**',
            '**/components/**',
          ],
        },
      ],
    },
  },
  {
    files: ['src/components/**', 'src/platform/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        { patterns: ['@/screens/*', '@/shell/*', '**/screens/**'] },
      ],
    },
  },
];
