module.exports = {
  preset: 'jest-expo/web',
  testEnvironment: 'node',
  testMatch: ['<rootDir>/(src|gateway)/**/*.test.{ts,tsx}'],
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
}
