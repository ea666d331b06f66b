/*
 * Renders `useNotices` in a surface that shows one word, against a local gateway, and makes the
 * hook look again by leaving the app and returning. The first test starts uncovered and plans
 * maintenance through the remote configuration. The second starts covered by a failing health
 * check, which then recovers.
 */
import { render, getSurfaceText, waitUntil } from '@/platform/testing/renderer'
import { returnToApp, leaveApp } from '@/platform/testing/appState'
import { createElement } from 'react'
import { Text } from 'react-native'
import { remoteConfig } from '@/platform/remoteConfig'
import { settings } from '@/platform/settings'
import { startTestGateway } from '../../../gateway/testGateway'
import { useNotices } from './useNotices'

function Cover() {
  const { maintenance } = useNotices()
  return createElement(Text, null, maintenance ? 'Maintenance' : 'Open')
}

afterEach(() => jest.restoreAllMocks())

test('covers the app on return to the foreground if scheduled maintenance has begun', async () => {
  const gateway = await startTestGateway()
  settings.host = gateway.address
  await render(createElement(Cover))
  await waitUntil(() => gateway.lender.calls.length > 0)
  const planned = { enable: true, start_time: '2020-01-01', end_time: '2099-01-01', content_en: '', content_tc: '' }
  jest.spyOn(remoteConfig, 'text').mockReturnValue(JSON.stringify([planned]))
  await leaveApp()
  // The spy still calls through while the inner `Date.now()` runs, so the sum starts from the real
  // time. After that the clock stands still one hour ahead.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000)
  await returnToApp()
  await waitUntil(() => getSurfaceText(1) === 'Maintenance')
  expect(getSurfaceText(1)).toBe('Maintenance')
  await gateway.close()
})

test('uncovers the app on return to the foreground once maintenance has ended, even if the network comes late', async () => {
  const gateway = await startTestGateway()
  settings.host = gateway.address
  const { switches } = gateway.lender
  switches.push({ path: '/ovfmobilegateway/healthCheck', status: 503 })
  await render(createElement(Cover))
  // The hook changes its listener once the cover shows, so the app must not leave before that.
  await waitUntil(() => getSurfaceText(1) === 'Maintenance')
  expect(getSurfaceText(1)).toBe('Maintenance')

  // Emptied in place, because the gateway holds this same array.
  switches.length = 0
  await leaveApp()
  await returnToApp()
  await waitUntil(() => getSurfaceText(1) === 'Open')
  expect(getSurfaceText(1)).toBe('Open')
  await gateway.close()
})
