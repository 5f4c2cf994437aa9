const [, babel] = require('jest-expo/jest-preset').transform['\\.[jt]sx?$'];

/** The app's own code goes through the React compiler, as in a build; libraries and tests don't. */
const compiled = {
  '^(?!.*(node_modules|\\.test\\.|src.testing.)).*src.*\\.tsx?$': [
    'babel-jest',
    { ...babel, caller: { ...babel.caller, supportsReactCompiler: true } },
  ],
};

/** Screens and services run as on a phone; the service and the tools run in plain Node. */
module.exports = {
  // Generous, since machines can be busy and a file's first test waits for its screens to compile.
  testTimeout: 120_000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo',
      roots: ['<rootDir>/src'],
      transform: compiled,
      // React Native may clear a fake immediate after real timers are back
      // (NativeAnimatedHelper.js). That breaks Node's own `clearImmediate`, and the next test would
      // hang.
      fakeTimers: { doNotFake: ['setImmediate', 'clearImmediate', 'nextTick', 'queueMicrotask'] },
      setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
      moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
      transformIgnorePatterns: [
        '/node_modules/(?!(react-native|@react-native|expo|@expo|react-navigation|@react-navigation|hono|@hono|entities))',
      ],
    },
    {
      displayName: 'backend',
      testEnvironment: 'node',
      roots: ['<rootDir>/backend', '<rootDir>/scripts'],
      transform: {
        '\\.[jt]sx?$': [
          'babel-jest',
          { caller: { name: 'metro', platform: 'web', bundler: 'metro', isServer: true } },
        ],
      },
      moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
      transformIgnorePatterns: ['node_modules/(?!(hono|@hono/.*)/)'],
    },
  ],
};
