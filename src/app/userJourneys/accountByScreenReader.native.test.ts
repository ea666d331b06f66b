import './account.native.test'

// The same user journey with a screen reader.
jest.mock('@/platform/testing/touchInput', () => ({
  ...jest.requireActual<object>('@/platform/testing/touchInput'),
  ...jest.requireActual<object>('@/platform/testing/screenReaderInput'),
}))
