import { useEffect, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { dismissKeyboard } from '@/platform/keyboard'
import { useSurroundingForm } from '../Form'

export type DropdownHandle = { openPopUp(): void; closePopUp(): void }

/** In this time the keyboard goes away. */
const OPENS_AFTER_MS = 250

/** Opens and closes the sheet of a control, for the control itself and for whoever holds its handle. */
export function useSheet(onClose?: () => void, handle?: Ref<DropdownHandle>) {
  const [isOpen, setOpen] = useState(false)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  const screen = useSurroundingForm()?.screen

  const sheet = {
    openPopUp() {
      dismissKeyboard()
      clearTimeout(timer.current)
      const open = () => {
        timer.current = setTimeout(() => {
          screen?.cover(() => setOpen(false))
          setOpen(true)
        }, OPENS_AFTER_MS)
        return () => clearTimeout(timer.current)
      }
      // Two sheets would lie on each other, and the keyboard would come up behind one.
      if (screen) screen.lead(open)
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
