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
      'import/namespace': 'off', // the check of the types knows it, in less time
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
      // A device's log outlives the session: it gets a warning's fixed words and never a value.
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
            'Nothing checks its routes: use services/navigation, and RouteProps for parameters.',
        },
      ],
    },
  },
  // A description gives a reader and a type of the same name.
  { files: ['src/contract/**'], rules: { '@typescript-eslint/no-redeclare': 'off' } },
  {
    files: ['src/{screens,flow}/**'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'CallExpression[callee.name=createContext]',
          message: 'It would be missing in sheets: use createScreenContext.',
        },
      ],
    },
  },
  // Playwright reads from a fixture's first parameter what it needs, also when that is nothing.
  { files: ['e2e/**'], rules: { 'no-empty-pattern': 'off' } },
  // A mock's factory runs before the imports.
  {
    files: ['jest.setup.ts', '**/*.test.*'],
    rules: { '@typescript-eslint/no-require-imports': 'off' },
  },
];
