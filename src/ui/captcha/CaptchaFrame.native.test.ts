import { render, waitUntil } from '@/platform/testing/renderer'
import { askAppAboutLink } from '@/platform/testing/webViews'
import { createElement } from 'react'
import { Linking } from 'react-native'
import { CaptchaFrame } from './CaptchaFrame'

test("opens the widget's links in the phone's browser", async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true)
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  await render(createElement(CaptchaFrame, { html: '', title: '', onMessage() {} }))
  askAppAboutLink('https://policies.example/privacy')
  await waitUntil(() => open.mock.calls.length > 0)
  expect(open).toHaveBeenCalledWith('https://policies.example/privacy')
})
