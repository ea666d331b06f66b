test('on phones, a setting that is a path becomes an address on the host of the gateway', async () => {
  Object.assign(process.env, { EXPO_PUBLIC_HOST: 'http://192.168.1.5:4100', EXPO_PUBLIC_WEBSITE_HOST: '/website' })
  jest.resetModules()
  const { settings } = await import('./settings')
  expect(settings.websiteHost).toBe('http://192.168.1.5:4100/website')
})
