import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { trackCurrentScreen } from '@/core/navigation'
import { store } from '@/core/store'
import { IAMSMART_ANDROID_SOURCE, IAMSMART_FORM_FILLING, IAMSMART_IOS_SOURCE } from '@/core/tables/iamSmart'
import { device } from '@/platform/device'
import { links } from '@/platform/links'
import { settings } from '@/platform/settings'
import { fetchIAMSmartTicket, showDeferredTryLaterAlert } from './iAMSmartSaga'
import { updateIAMSmartFlowStatus } from './iAMSmartSlice'
import { createRedirectState } from './redirectState'

/**
 * Opens the iAM Smart app, where the applicant agrees to share their data. Afterwards iAM Smart opens this app again
 * with a link. Resolves to false if iAM Smart hasn't opened: the applicant has left the screen, or an alert shows a
 * failure. Marks the application as one that uses iAM Smart, even if iAM Smart doesn't open.
 */
export async function launchIAMSmart() {
  const isHere = trackCurrentScreen()
  store.dispatch(updateIAMSmartFlowStatus(true))
  try {
    const state = await createRedirectState()
    const ticket = await fetchIAMSmartTicket()
    if (!ticket || !isHere()) return false
    await links.open(createLaunchLink(ticket, state))
    return true
  } catch (error) {
    captureErrorWithExtraData(error)
    showDeferredTryLaterAlert()
    return false
  }
}

/**
 * Returns the link that opens the iAM Smart app. The app expects the parameters in this order and without URL encoding.
 */
function createLaunchLink(ticket: string, state: string) {
  const { tallyraPackageName, iamSmartClientRedirectUri } = settings
  const returnParams =
    device.platform === 'ios'
      ? [`source=${IAMSMART_IOS_SOURCE}`, `clientRedirectURI=${iamSmartClientRedirectUri}`]
      : [
          `source=${IAMSMART_ANDROID_SOURCE}`,
          `packageName=${tallyraPackageName}`,
          `activityClass=${tallyraPackageName}.MainActivity`,
        ]
  return IAMSMART_FORM_FILLING + [`ticketID=${ticket}`, ...returnParams, `state=${state}`].join('&')
}
