import { followInPage } from '@/platform/testing/phoneViews'
import { createElement } from 'react'
import { AppRegistry, Linking } from 'react-native'
import { CaptchaFrame } from './CaptchaFrame'

test("what the widget links to opens in the phone's browser", async () => {
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true)
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const frame = { html: '', title: '', onMessage: () => {} }
  AppRegistry.registerComponent('Captcha', () => () => createElement(CaptchaFrame, frame))
  AppRegistry.runApplication('Captcha', { rootTag: 1, initialProps: {} })
  await new Promise(drawn => setTimeout(drawn, 100))
  followInPage(1, 'https://policies.example/privacy')
  await new Promise(answered => setTimeout(answered, 0))
  expect(open).toHaveBeenCalledWith('https://policies.example/privacy')
})
