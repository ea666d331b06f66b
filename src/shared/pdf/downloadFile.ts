import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import type { Translate } from '@/i18n/translator'
import { saveFile } from '@/platform/savedFiles'
import { toast } from '@/ui/feedback/toast'

type Download = {
  base64String?: string
  fileName: string
  /** How the phone lists the downloaded file. */
  downloadOptions: { title: string; description: string; mime: string }
  translation: Translate
}

/**
 * Saves a file for the user, and shows a toast with the result. `base64String` is the file in base64. Without it, does
 * nothing.
 */
export async function downloadFile({
  base64String,
  fileName,
  downloadOptions: { title, description, mime },
  translation: t,
}: Download) {
  if (!base64String) return
  try {
    await saveFile({ base64: base64String, fileName, mimeType: mime, title, description })
    toast.show(t('common:downloaded'))
  } catch (error) {
    captureErrorWithExtraData(error)
    toast.show(t('common:failed_to_download'), { type: 'error' })
  }
}
