import { useEffect } from 'react'
import { useCloseFromBeneath } from '@/shared/flow/useCloseWhenChanged'

/** For each form, a function that closes its newest popup or document screen. */
const newestScreens = new Map<string, () => void>()

/**
 * Closes this popup or document screen when another one opens for the same form.
 * The account area is mounted twice: in the drawer and in the other stack. Without this, the customer could come back
 * to the older one and send the request again.
 */
export function useCloseWhenReopened(form: string) {
  const close = useCloseFromBeneath()
  useEffect(() => {
    newestScreens.get(form)?.()
    newestScreens.set(form, close)
    return () => {
      if (newestScreens.get(form) === close) newestScreens.delete(form)
    }
  }, [form, close])
}

/** Closes the newest popup or document screen of this form. For a request that has been sent. */
export const closePopupOf = (form: string) => newestScreens.get(form)?.()
