import { links } from '@/platform/links'
import { phone } from '@/platform/pretendedPhone'
import { alertsShown, comeBack, leaveApp, pressAlert } from '@/platform/testing/phoneInFront'
import { setTimeout as pass } from 'node:timers/promises'
import { Linking } from 'react-native'
import { alertUpdate } from './appUpdate'

test('whoever comes back from the store without the update is asked again, in an app that stays', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true)
  const openStore = jest.spyOn(Linking, 'openURL').mockImplementation(async () => void leaveApp())
  const close = jest.spyOn(links, 'closeApp')
  alertUpdate({ latestVersion: '2.0.0', currentVersion: '1.0.0', id: '77' })
  const [alert] = alertsShown()
  for (const visits of [1, 2]) {
    pressAlert('確認')
    while (openStore.mock.calls.length < visits) await pass(1)
    await leaveApp()
    // What is late to close the app would do so under the customer's hands.
    const closed = close.mock.calls.length
    await comeBack()
    expect(closed).toBe(visits)
    expect(alertsShown()).toEqual([alert])
  }
  expect(phone.isLeft).toBe(false)
})
