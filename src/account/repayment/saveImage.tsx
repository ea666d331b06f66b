import { createRef } from 'react'
import type { View } from 'react-native'
import { showAlert } from '@/core/alerts'
import { captureErrorWithExtraData, networkChecking } from '@/core/gateway/httpService'
import { onPermissionDenied } from '@/core/helpers/permissions'
import { i18n } from '@/i18n/translator'
import { photoAlbum } from '@/platform/photoAlbum'
import { captureView } from '@/platform/viewCapture'
import { toast } from '@/ui/feedback/toast'
import { renderInPortal } from '@/ui/portal'
import type { RepaymentCode } from './repaymentCode'
import { RepaymentService } from './repaymentService'
import { SaveRepaymentQRCode } from './SaveRepaymentQRCode'

/**
 * Saves an image of the repayment code to the phone's photos, or downloads it in a browser. On Android 10 and older, an
 * alert asks the customer to take a screenshot instead.
 * A message shows the result. Nothing is saved if the customer doesn't allow it or the lender's server can't be
 * reached. The promise never rejects.
 */
export async function saveRepaymentImage(code: RepaymentCode): Promise<void> {
  const showResult = (end: 'success' | 'failed', type: 'success' | 'error') =>
    toast.show(i18n.t(`repayment:repayment_qr_info.${code.method}_save_${end}_message`), { type })
  try {
    if (!photoAlbum.canSave()) return showAlert({ message: 'repayment:take_screenshot' })
    if (!(await photoAlbum.requestPermission())) return onPermissionDenied('photos')
    const isUp = await isLenderUp()
    if (isUp === undefined) return
    if (!isUp) return showResult('failed', 'error')
    const stamp = new Date().toISOString().replace(/[-:.]/g, '')
    await photoAlbum.save(await renderCodeImage(code), `repaymentQRCode_${stamp}.png`)
    showResult('success', 'success')
  } catch (error) {
    captureErrorWithExtraData(error)
    showResult('failed', 'error')
  }
}

/**
 * Returns whether the lender's server is running. Undefined if the customer has already seen an error message.
 */
async function isLenderUp() {
  if (!(await networkChecking())) return undefined
  const answer = await RepaymentService.health()
  if (answer.outcome === 'good') return true
  return answer.isShown ? undefined : false
}

/** Renders the code off screen and returns the URI of a PNG. The repayment screen may change or close meanwhile. */
async function renderCodeImage(code: RepaymentCode) {
  const view = createRef<View>()
  let remove: (() => void) | undefined
  try {
    await new Promise<void>((resolve, reject) => {
      const onFailed = () => reject(new Error('The repayment code could not be drawn'))
      remove = renderInPortal(<SaveRepaymentQRCode ref={view} code={code} onDrawn={resolve} onFailed={onFailed} />)
    })
    return await captureView(view)
  } finally {
    remove?.()
  }
}
