import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { dismissKeyboard } from '@/platform/keyboard'
import { useOptionalFormContext } from '../Form'

/** Opens and closes the sheet of a field from outside. */
export type DropdownHandle = { openPopUp(): void; closePopUp(): void }

/** The time in which the keyboard closes. */
const OPENS_AFTER_MS = 250

/**
 * Returns whether a control's sheet is open (`isOpen`), and two functions:
 * - `openPopUp` closes the keyboard. A moment later, it opens the sheet in place of any other sheet of the form.
 * - `closePopUp` closes the sheet and calls `onClose`. If another sheet replaces this one, `onClose` isn't called.
 * `handle` is a `ref` that gives both functions to the parent.
 */
export function useSheet(onClose?: () => void, handle?: Ref<DropdownHandle>) {
  const [isOpen, setOpen] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  const screen = useOptionalFormContext()?.controller

  const sheet = {
    openPopUp() {
      dismissKeyboard()
      clearTimeout(timer.current)
      const open = () => {
        timer.current = setTimeout(() => {
          screen?.replaceOpenSheet(() => setOpen(false))
          setOpen(true)
        }, OPENS_AFTER_MS)
        return () => clearTimeout(timer.current)
      }
      // Cancels another sheet or a focus that the form has scheduled. Otherwise two sheets would overlap, or the
      // keyboard would open behind the sheet.
      if (screen) screen.schedule(open)
      else open()
    },
    closePopUp() {
      clearTimeout(timer.current)
      setOpen(false)
      onClose?.()
    },
  }
  useImperativeHandle(handle, () => sheet)
  return { isOpen, ...sheet }
}
