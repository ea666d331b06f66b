import type { settings } from './settings'

test("the local gateway's other services are found on a phone, which no address serves", () => {
  Object.assign(process.env, { EXPO_PUBLIC_HOST: 'http://192.168.1.5:4100', EXPO_PUBLIC_WEBSITE_HOST: '/website' })
  jest.isolateModules(() => {
    const built = (require('./settings') as { settings: typeof settings }).settings
    expect(built.websiteHost).toBe('http://192.168.1.5:4100/website')
  })
})
