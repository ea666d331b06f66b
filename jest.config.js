// Tests use the settings of the local build.
process.loadEnvFile('.env')

/** Node.js 25 and later have `localStorage`, which all tests of one process would share. */
const NO_WEB_STORAGE = { localStorage: null, sessionStorage: null }

const moduleNameMapper = {
  '^@/(.*)$': '<rootDir>/src/$1',
  '\\.wasm$': '<rootDir>/src/platform/testing/wasmFile.js',
}

/** Tests that also run as iOS and Android: of code that has a `.web` version, or uses blobs, forms or files. */
const PHONE_TESTS = [
  '**/*.native',
  'platform/**/*',
  'core/gateway/**/*',
  'core/content/sqlite*',
  'core/helpers/upload*',
]

/** Returns `transformIgnorePatterns` that also compile these packages. They are ES modules, which Jest can't load. */
const getIgnorePatterns = (system, modules) =>
  require(`jest-expo/${system}/jest-preset`).transformIgnorePatterns.map(pattern =>
    pattern.replace('(?!(', `(?!(${modules}|`),
  )

const phoneProject = system => ({
  preset: `jest-expo/${system}`,
  runner: '<rootDir>/scripts/jestRunner.js',
  testEnvironment: '<rootDir>/src/platform/testing/phoneEnvironment.js',
  setupFiles: ['<rootDir>/src/platform/testing/jestSetup.ts'],
  // Libraries recognise React Native by this name, and decide by it when to run effects.
  globals: { navigator: { product: 'ReactNative' }, ...NO_WEB_STORAGE },
  testMatch: PHONE_TESTS.map(path => `<rootDir>/src/${path}.test.ts`),
  testPathIgnorePatterns: ['\\.web\\.test\\.'],
  transformIgnorePatterns: getIgnorePatterns(
    system,
    '@noble|airbridge|immer|lottie-react-native|react-redux|@reduxjs|redux|reselect|yoga-layout',
  ),
  moduleNameMapper: {
    ...moduleNameMapper,
    // Tests have one thread only.
    '^react-native-worklets$': '<rootDir>/node_modules/react-native-worklets/src/mock',
    // Loads the source as phones do. It contains the names of the native events.
    '^(lottie-react-native|react-native-safe-area-context)$': '<rootDir>/node_modules/$1/src',
    // Loads the version for iOS and Android. Jest would find the one for browsers.
    '(@react-native-firebase/app/dist/module/internal/nativeModule)$': '$1AndroidIos',
  },
})

module.exports = {
  // For single tests that are run by hand. `npm test` sets a longer limit, because its steps run at the same time.
  testTimeout: 20_000,
  projects: [
    {
      preset: 'jest-expo/web',
      runner: '<rootDir>/scripts/jestRunner.js',
      testEnvironment: 'node',
      setupFiles: ['<rootDir>/jest.setup.js'],
      globals: NO_WEB_STORAGE,
      testMatch: ['<rootDir>/(src|gateway)/**/*.test.{ts,tsx}'],
      testPathIgnorePatterns: ['\\.native\\.test\\.'],
      transformIgnorePatterns: getIgnorePatterns('web', '@noble'),
      moduleNameMapper,
    },
    phoneProject('ios'),
    phoneProject('android'),
  ],
}
