import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { captureErrorWithExtraData, HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'

const { common } = API_PATHS.mobile

/** The lender's messages. None of these calls throws. */
export const NotificationService = () => ({
  /** From now on the device gets its push messages in the language of the app. */
  async updateNotificationLang() {
    const { uuid: deviceId } = await DeviceInfoService().getDeviceInfo()
    return HttpService().patch(common.updateNotificationLang, { deviceId }).catch(captureErrorWithExtraData)
  },
  updateNotificationClickCount: async (id: string) =>
    HttpService()
      .patch(fillPath(`${common.updateNotificationClickCount}/{id}`, { id }), { isClicked: true }, { silent: true })
      .catch(captureErrorWithExtraData),
})
