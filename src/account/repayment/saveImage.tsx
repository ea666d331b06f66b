import { createRef } from 'react'
import type { View } from 'react-native'
import { showAlert } from '@/core/alerts'
import { captureErrorWithExtraData, networkChecking } from '@/core/gateway/httpService'
import { onPermissionDenied } from '@/core/helpers/permissions'
import { i18n } from '@/i18n/translator'
import { photoAlbum } from '@/platform/photoAlbum'
import { pictureOf } from '@/platform/viewPicture'
import { toast } from '@/ui/feedback/toast'
import { renderInPortal } from '@/ui/portal'
import type { RepaymentCode } from './repaymentCode'
import { RepaymentService } from './repaymentService'
import { SaveRepaymentQRCode } from './SaveRepaymentQRCode'

/** Puts a picture of the code among the customer's photos: of what was on screen at the press. */
export async function saveRepaymentImage(code: RepaymentCode): Promise<void> {
  const say = (end: 'success' | 'failed', type: 'success' | 'error') =>
    toast.show(i18n.t(`repayment:repayment_qr_info.${code.method}_save_${end}_message`), { type })
  try {
    if (!photoAlbum.isOpen()) return showAlert({ message: 'repayment:take_screenshot' })
    if (!(await photoAlbum.requestPermission())) return onPermissionDenied('photos')
    const isUp = await isLenderUp()
    if (isUp === undefined) return
    if (!isUp) return say('failed', 'error')
    const stamp = new Date().toISOString().replace(/[-:.]/g, '')
    await photoAlbum.save(await drawPicture(code), `repaymentQRCode_${stamp}.png`)
    say('success', 'success')
  } catch (error) {
    captureErrorWithExtraData(error)
    say('failed', 'error')
  }
}

/** Neither yes nor no when there is no answer, which the customer has been told by then. */
async function isLenderUp() {
  if (!(await networkChecking())) return undefined
  const answer = await RepaymentService.health()
  if (answer.outcome === 'good') return true
  return answer.isShown ? undefined : false
}

/** Gives the address of a PNG. The panel may change meanwhile, or be gone. */
async function drawPicture(code: RepaymentCode) {
  const view = createRef<View>()
  let remove: (() => void) | undefined
  try {
    await new Promise<void>((resolve, reject) => {
      const onFailed = () => reject(new Error('The repayment code could not be drawn'))
      remove = renderInPortal(<SaveRepaymentQRCode ref={view} code={code} onDrawn={resolve} onFailed={onFailed} />)
    })
    return await pictureOf(view)
  } finally {
    remove?.()
  }
}
