// The local build's settings hold for tests too.
process.loadEnvFile('.env')

module.exports = {
  preset: 'jest-expo/web',
  testEnvironment: 'node',
  setupFiles: ['<rootDir>/jest.setup.js'],
  testMatch: ['<rootDir>/(src|gateway)/**/*.test.{ts,tsx}'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1', '\\.wasm$': '<rootDir>/src/platform/testing/wasmFile.js' },
}
