/*
 * Sends the app to the background and back on a simulated phone, and counts the alerts that
 * `watchNetwork` shows.
 */
import { waitUntil } from '@/platform/testing/renderer'
import { returnToApp, leaveApp } from '@/platform/testing/appState'
import * as alerts from '@/core/alerts'
import { phone } from '@/platform/simulatedPhone'
import * as reachability from '@/platform/reachability'
import { watchNetwork } from './watchNetwork'

const alert = jest.spyOn(alerts, 'showAlert').mockImplementation()
const listen = jest.spyOn(reachability, 'onConnectionChange')
const isListening = () => listen.mock.calls.length > 0

test('shows a lost connection on return to the foreground only if it stays lost', async () => {
  const stop = watchNetwork()
  await waitUntil(isListening)
  for (const online of [true, false]) {
    phone.set({ online: true })
    alert.mockClear()
    await leaveApp()
    phone.set({ online })
    // Forgets the subscription from before the app left. Otherwise the wait below would end at
    // once, before `watchNetwork` has subscribed again.
    listen.mockClear()
    await returnToApp()
    await waitUntil(isListening)
    expect(isListening()).toBe(true)
    // With `online` false, the connection went while nothing was subscribed, so the one alert
    // comes from the new subscription.
    expect(alert).toHaveBeenCalledTimes(online ? 0 : 1)
  }
  stop()
  phone.set({ online: true })
})
