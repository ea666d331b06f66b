import { useEffect } from 'react'
import { useCloseThisScreen } from '@/shared/flow/useCloseWhenChanged'

/** For each form, a function that closes its newest popup or document screen. */
const newestScreens = new Map<string, () => void>()

/**
 * Closes the calling popup or document screen when another one opens for the same form. Both pass the form's name as
 * `form`.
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
 * Closes the popup or document screen that called `useCloseWhenReopened` with this `form` last, if it is still open.
 * Call it when the request was sent.
 */
export const closeFormPopup = (form: string) => newestScreens.get(form)?.()
