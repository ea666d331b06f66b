import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack } from '@/core/navigation'

/** Stores the form of an edit screen, and closes the screen with `leave`. If storing fails, the screen closes too. */
export function saveEdit({ updateForm }: { updateForm: () => void }, leave = goBack) {
  try {
    updateForm()
  } catch (error) {
    captureErrorWithExtraData(error)
  }
  leave()
}
