import './newcomer.native.test'

// The same road for somebody who hears the app.
jest.mock('@/platform/testing/phoneHand', () => ({
  ...jest.requireActual<object>('@/platform/testing/phoneHand'),
  ...jest.requireActual<object>('@/platform/testing/phoneEar'),
}))
