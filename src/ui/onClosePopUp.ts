import type { RefObject } from 'react'
import { afterInteractions } from '@/platform/interactions'

/** Closes the sheet of a control, once the animations under way have ended. */
export function onClosePopUp(control?: RefObject<{ closePopUp(): void } | null>) {
  if (control) afterInteractions(() => control.current?.closePopUp())
}
