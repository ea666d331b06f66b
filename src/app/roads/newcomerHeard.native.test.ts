import './newcomer.native.test'

// The same user journey with a screen reader.
jest.mock('@/platform/testing/phoneHand', () => ({
  ...jest.requireActual<object>('@/platform/testing/phoneHand'),
  ...jest.requireActual<object>('@/platform/testing/phoneEar'),
}))
