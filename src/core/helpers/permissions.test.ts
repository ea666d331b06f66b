import { goBack, navigate, type PopUpParams } from '@/core/navigation'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import * as asked from '@/platform/permissions'
import { phone } from '@/platform/pretendedPhone'
import { canOpenURL, getUrlByLang, openPhoneCall } from './links'
import {
  isPermissionRefused,
  onPermissionDenied,
  requestCameraPermission,
  requestFileAndMediaPermission,
  requestWriteStoragePermission,
} from './permissions'

jest.mock('@/core/navigation', () => ({ navigate: jest.fn(), goBack: jest.fn() }))

const granted = phone.conditions.permissions
const requestAll = jest.spyOn(asked, 'requestAll')

beforeEach(() => {
  requestAll.mockClear()
  phone.set({ permissions: granted })
})

test('before Android 11 files need permissions too, and one refusal refuses all', async () => {
  phone.set({ device: 'android-phone' })
  const version = jest.spyOn(device, 'systemVersion', 'get').mockReturnValue('10')
  expect(await requestCameraPermission(true)).toBe(true)
  expect(requestAll).toHaveBeenLastCalledWith(['camera', 'microphone', 'writeStorage', 'readStorage'])

  phone.set({ permissions: { ...granted, writeStorage: 'denied' } })
  const answers = [requestCameraPermission(), requestFileAndMediaPermission(), requestWriteStoragePermission()]
  expect((await Promise.all(answers)).map(isPermissionRefused)).toEqual([true, true, true])
  version.mockRestore()
})

test.each(['11', '13'])('on Android %s only the camera is asked for', async version => {
  phone.set({ device: 'android-phone' })
  jest.spyOn(device, 'systemVersion', 'get').mockReturnValue(version)
  expect([await requestFileAndMediaPermission(), await requestWriteStoragePermission()]).toEqual([true, true])
  expect(requestAll).not.toHaveBeenCalled()
  await requestCameraPermission()
  expect(requestAll).toHaveBeenLastCalledWith(['camera'])
})

test.each([
  ['granted', false],
  ['limited', false],
  ['unavailable', false],
  ['denied', true],
  ['blocked', true],
] as const)('iOS answers for the camera with "%s"; refused: %s', async (camera, refused) => {
  phone.set({ device: 'ios-phone', permissions: { ...granted, camera } })
  const answers = [await requestCameraPermission(true), await requestFileAndMediaPermission()]
  expect(answers).toEqual([camera, camera])
  expect(answers.map(isPermissionRefused)).toEqual([refused, refused])
})

test('a refusal leads to the settings, and back when they were opened', async () => {
  const openSettings = jest.spyOn(links, 'openSettings').mockResolvedValue()
  onPermissionDenied()
  const [route, params] = jest.mocked(navigate).mock.lastCall as unknown as [string, PopUpParams]
  expect(route).toBe('PopUp')
  await params.primaryBtnOnClick?.()
  expect(openSettings).toHaveBeenCalled()
  expect(goBack).toHaveBeenCalledTimes(1)
})

test('links open without blanks when the phone can open them', async () => {
  phone.opened.length = 0
  phone.set({ refusedLinks: ['nobody:'] })
  await canOpenURL(' https://lender.example/\n a ')
  await canOpenURL('nobody://home')
  await openPhoneCall('10000001')
  expect(phone.opened).toEqual(['https://lender.example/a', 'tel:+85210000001'])
  expect(getUrlByLang('en', 'bonus')).toMatch(/\/en\/points_program/)
  expect(getUrlByLang('tc', 'bonus')).toMatch(/\/tc\/points_program/)
})
