import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack } from '@/core/navigation'

/**
 * Stores the form of an edit screen, and then closes the screen with `leave`. Also closes it if storing fails. Pass the
 * result of `useForm` as the first argument.
 */
export function saveEdit({ updateForm }: { updateForm: () => void }, leave = goBack) {
  try {
    updateForm()
  } catch (error) {
    captureErrorWithExtraData(error)
  }
  leave()
}
