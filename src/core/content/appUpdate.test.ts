import { phone } from '@/platform/simulatedPhone'
import { compareVersion, findRequiredUpdate } from './appUpdate'

test.each([
  ['3.16.1', '3.16.0', true],
  ['3.16.1', '3.16.1', false],
  ['3.16.1', '3.16.10', false],
  ['3.16.1', '3.2.9', true],
  ['3.16.1', '3.16', false],
  ['3.16', '3.15.9', true],
  ['3.16', '3.16.0', false],
  ['1.100', '2.0', false],
  ['3.x', '1.0', false],
])('if version %s is required, %s is too old: %s', (minimum, version, isOlder) => {
  expect(compareVersion(minimum, version)).toBe(isOlder)
})

const row = (key: string, val1: string, val2 = 'id') => ({ key, val1, val2 })
const ios = (val1: string, val2?: string) => row('MIN_MOBILEAPP_VERSION_IOS', val1, val2)
const content = row('LATEST_MOBILEAPP_VERSION_CONTENT', '更新', 'Update')

test.each([
  [
    'the row for iOS has a higher version',
    [ios('3.16.1', '77'), content],
    { latestVersion: '3.16.1', id: '77', content },
  ],
  ['the later of two rows has a higher version', [ios('1.0.0'), ios('4.0.0')], { latestVersion: '4.0.0', id: 'id' }],
  [
    'only the row for Android has a higher version',
    [row('MIN_MOBILEAPP_VERSION_ANDROID', '9.0.0'), ios('3.16.0')],
    undefined,
  ],
  ['the store id is missing', [ios('9.0.0', '')], undefined],
  ['the version is missing', [ios('')], undefined],
  ['there are no rows', [], undefined],
])('finds the required update of an iPhone with 3.16.0 when %s', (_case, rows, expected) => {
  phone.set({ device: 'ios-phone' })
  expect(findRequiredUpdate(rows, '3.16.0')).toEqual(expected && { currentVersion: '3.16.0', ...expected })
})
