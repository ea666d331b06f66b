import { links } from '@/platform/links'
import { phone } from '@/platform/simulatedPhone'
import { getNativeAlertTexts, returnToApp, leaveApp, pressNativeAlertButton } from '@/platform/testing/appState'
import { setTimeout as pass } from 'node:timers/promises'
import { Linking } from 'react-native'
import { alertUpdate } from './appUpdate'

test('shows the alert again when the customer returns from the store without the update', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true)
  const openStore = jest.spyOn(Linking, 'openURL').mockImplementation(async () => void leaveApp())
  const close = jest.spyOn(links, 'closeApp')
  alertUpdate({ latestVersion: '2.0.0', currentVersion: '1.0.0', id: '77' })
  const [alert] = getNativeAlertTexts()
  for (const visits of [1, 2]) {
    pressNativeAlertButton('確認')
    while (openStore.mock.calls.length < visits) await pass(1)
    await leaveApp()
    // The app must close before the customer returns. A later close would interrupt them.
    const closed = close.mock.calls.length
    await returnToApp()
    expect(closed).toBe(visits)
    expect(getNativeAlertTexts()).toEqual([alert])
  }
  expect(phone.isLeft).toBe(false)
})
