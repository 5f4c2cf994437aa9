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
      'import/namespace': 'off', // tsc checks this, and faster
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
    },
  },
  {
    files: ['{src,backend,e2e}/**/*.{ts,tsx}'],
    languageOptions: { parserOptions: { projectService: true } },
    rules: { '@typescript-eslint/no-floating-promises': 'error' },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['**/*.test.*'],
    plugins: { house },
    rules: {
      'house/imports': 'error',
      'house/texts-by-hook': 'error',
      // Device logs outlive the session, so log only fixed warning messages and never values.
      'no-console': ['error', { allow: ['warn'] }],
    },
  },
  {
    files: ['src/{shell,screens,components,api}/**'],
    ignores: ['**/*.test.*'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          name: '@react-navigation/native',
          importNames: ['StackActions', 'CommonActions', 'RouteProp'],
          message:
            'Its routes are not type-checked: use services/navigation, and RouteProps for parameters.',
        },
      ],
    },
  },
  // A contract declares a reader and a type with the same name.
  { files: ['src/contract/**'], rules: { '@typescript-eslint/no-redeclare': 'off' } },
  {
    files: ['src/{screens,flow}/**'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'CallExpression[callee.name=createContext]',
          message: 'A plain context is not available inside sheets: use createScreenContext.',
        },
      ],
    },
  },
  // Playwright requires a destructured first parameter in a fixture, even an empty one.
  { files: ['e2e/**'], rules: { 'no-empty-pattern': 'off' } },
  // `jest.mock` factories are hoisted above the imports, so they need `require`.
  {
    files: ['jest.setup.ts', '**/*.test.*'],
    rules: { '@typescript-eslint/no-require-imports': 'off' },
  },
];
