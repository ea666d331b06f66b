import { useEffect } from 'react'
import { useCloseThisScreen } from '@/shared/flow/useCloseWhenChanged'

/** For each form, a function that closes its newest popup or document screen. */
const newestScreens = new Map<string, () => void>()

/**
 * Closes the calling popup or document screen when a newer one opens for the same form. So the customer can't come back
 * to the older one and send the request again.
 * `form` is the form's name. For a popup, pass the name of the form's screen: `showFormResult` then closes the popup.
 */
export function useCloseWhenReopened(form: string) {
  const close = useCloseThisScreen()
  useEffect(() => {
    // The account area is mounted twice: in the drawer and in the `swa` stack. The older popup may be in the other one.
    newestScreens.get(form)?.()
    newestScreens.set(form, close)
    return () => {
      if (newestScreens.get(form) === close) newestScreens.delete(form)
    }
  }, [form, close])
}

/**
 * Closes the popup or document screen that called `useCloseWhenReopened` with this `form` last, if it is still open.
 * Call it when the request was sent.
 */
export const closeFormPopup = (form: string) => newestScreens.get(form)?.()
