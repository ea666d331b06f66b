import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack } from '@/core/navigation'

/** Keeps what was changed from the preview, and goes back there. */
export function saveEdit({ updateForm }: { updateForm: () => void }, leave = goBack) {
  try {
    updateForm()
  } catch (error) {
    captureErrorWithExtraData(error)
  }
  leave()
}
