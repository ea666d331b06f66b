import { useEffect } from 'react'
import { useCloseThisScreen } from '@/shared/flow/useCloseWhenChanged'

/** For each form, a function that closes its newest popup or document screen. */
const newestScreens = new Map<string, () => void>()

/**
 * Closes the calling popup or document screen when another one opens for the same form. `form` is a name that both use.
 * The account area is mounted twice: in the drawer and in the `swa` stack. An older popup may still be open in the
 * other one. Without this hook the customer could come back to it and send the request again.
 */
export function useCloseWhenReopened(form: string) {
  const close = useCloseThisScreen()
  useEffect(() => {
    newestScreens.get(form)?.()
    newestScreens.set(form, close)
    return () => {
      if (newestScreens.get(form) === close) newestScreens.delete(form)
    }
  }, [form, close])
}

/**
 * Closes the newest popup or document screen that uses `useCloseWhenReopened` with this form. Call it when the request
 * was sent.
 */
export const closeFormPopup = (form: string) => newestScreens.get(form)?.()
