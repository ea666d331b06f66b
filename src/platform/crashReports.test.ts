import { captureExceptionToSentry, sentrySetup } from './crashReports'
import { phone } from './simulatedPhone'

test('never throws, even if the reported value does', async () => {
  sentrySetup()
  const hostile = new Proxy(
    {},
    {
      get: () => {
        throw new Error('no')
      },
    },
  )
  captureExceptionToSentry(hostile)
  captureExceptionToSentry(new Error('seen'))
  while (!phone.crashReports.length) await new Promise(resolve => setTimeout(resolve, 5))
  expect(phone.crashReports).toEqual([expect.objectContaining({ message: 'seen' })])
})
