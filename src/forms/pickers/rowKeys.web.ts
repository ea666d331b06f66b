import { useEffect, useRef } from 'react'
import type { View } from 'react-native'
import type * as phone from './rowKeys'

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 }

/** The arrow keys lead into the list, from wherever the focus is in the sheet, and along its rows. */
export const useRowKeys: typeof phone.useRowKeys = () => {
  const view = useRef<View>(null)
  useEffect(() => {
    const sheet = view.current as unknown as HTMLElement
    const onKey = (event: KeyboardEvent) => {
      const step = STEPS[event.key]
      const focused = event.target as HTMLElement
      if (!step || event.isComposing || !(sheet.contains(focused) || focused.contains(sheet))) return
      const rows = [...sheet.querySelectorAll<HTMLElement>('[role=radio]')]
      const here = rows.indexOf(focused)
      const next = here < 0 ? (rows.find(row => row.ariaChecked === 'true') ?? rows[0]) : rows[here + step]
      event.preventDefault()
      next?.focus()
    }
    document.addEventListener('keydown', onKey)
    return () => document.removeEventListener('keydown', onKey)
  }, [])
  return view
}
