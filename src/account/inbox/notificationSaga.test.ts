import { gateway, turn } from '@/core/content/testing/phoneWithGateway'
import { runWorkflows } from '@/core/store'
import { device } from '@/platform/device'
import { i18n } from '@/i18n/translator'
import { updateNotificationLangAction } from './notificationSaga'

test('push messages come in the language of the app', async () => {
  const { pushLanguages } = gateway.lender
  i18n.changeLanguage('en')
  await runWorkflows(updateNotificationLangAction).toPromise()
  expect(pushLanguages.get(await device.uniqueId())).toBe('en_US')
  turn({ status: 500 }, 'api/common/notifications/language')
  await runWorkflows(updateNotificationLangAction).toPromise()
})
