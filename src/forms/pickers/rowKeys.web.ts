import { useEffect, useRef } from 'react'
import type { View } from 'react-native'
import type * as phone from './rowKeys'

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 }

/** The arrow keys lead from the search box into the list and along its rows. */
export const useRowKeys: typeof phone.useRowKeys = () => {
  const view = useRef<View>(null)
  useEffect(() => {
    const sheet = view.current as unknown as HTMLElement
    const onKey = (event: KeyboardEvent) => {
      const step = STEPS[event.key]
      if (!step || event.isComposing) return
      const rows = [...sheet.querySelectorAll<HTMLElement>('[role=radio]')]
      const next = rows[rows.indexOf(document.activeElement as HTMLElement) + step]
      if (!next) return
      event.preventDefault()
      next.focus()
    }
    sheet.addEventListener('keydown', onKey)
    return () => sheet.removeEventListener('keydown', onKey)
  }, [])
  return view
}
