import { useEffect, useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'
import type * as phone from './arrowKeys'

type Steps = Record<string, number>

const UP_AND_DOWN: Steps = { ArrowDown: 1, ArrowUp: -1 }
const ALL_WAYS: Steps = { ...UP_AND_DOWN, ArrowRight: 1, ArrowLeft: -1 }

/** Focuses the next or previous row of a list. If no row has the focus, focuses the chosen one or the first. */
function moveFocus(list: HTMLElement, event: KeyboardEvent, steps: Steps) {
  const step = steps[event.key]
  if (!step || event.isComposing) return
  const rows = [...list.querySelectorAll<HTMLElement>('[role=radio]')]
  const here = rows.indexOf(event.target as HTMLElement)
  const next = here < 0 ? (rows.find(row => row.ariaChecked === 'true') ?? rows[0]) : rows[here + step]
  event.preventDefault()
  next?.focus()
}

/**
 * Returns a `ref` for the view of a sheet with a list. While the sheet is mounted, the up and down keys move the focus
 * from row to row. If no row has the focus, they focus the chosen row or the first.
 */
export const useSheetArrowKeys: typeof phone.useSheetArrowKeys = () => {
  const view = useRef<View>(null)
  useLayoutEffect(() => {
    const sheet = view.current as unknown as HTMLElement
    const onKey = (event: KeyboardEvent) => {
      const focused = event.target as HTMLElement
      if (sheet.contains(focused) || focused.contains(sheet)) moveFocus(sheet, event, UP_AND_DOWN)
    }
    document.addEventListener('keydown', onKey)
    return () => document.removeEventListener('keydown', onKey)
  }, [])
  return view
}

/**
 * Returns a `ref` for the view around the options of a question. All four arrow keys then move the focus from option to
 * option, without choosing one.
 */
export const useRadioArrowKeys: typeof phone.useRadioArrowKeys = () => {
  const view = useRef<View>(null)
  useEffect(() => {
    const group = view.current as unknown as HTMLElement
    const onKey = (event: KeyboardEvent) => moveFocus(group, event, ALL_WAYS)
    group.addEventListener('keydown', onKey)
    return () => group.removeEventListener('keydown', onKey)
  }, [])
  return view
}
