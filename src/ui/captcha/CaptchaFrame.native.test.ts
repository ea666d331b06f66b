import { draw, waitUntil } from '@/platform/testing/phoneViews'
import { followInPage } from '@/platform/testing/phonePages'
import { createElement } from 'react'
import { Linking } from 'react-native'
import { CaptchaFrame } from './CaptchaFrame'

test("what the widget links to opens in the phone's browser", async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true)
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  await draw(createElement(CaptchaFrame, { html: '', title: '', onMessage() {} }))
  followInPage('https://policies.example/privacy')
  await waitUntil(() => open.mock.calls.length > 0)
  expect(open).toHaveBeenCalledWith('https://policies.example/privacy')
})
