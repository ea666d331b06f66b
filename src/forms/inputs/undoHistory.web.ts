import { useEffect, useRef } from 'react'
import type * as phone from './undoHistory'

/** A pause of this length in typing begins a new undo step. */
const PAUSE_MS = 1000

/**
 * Gives a text field its own undo and redo, for the keyboard and the browser's menu. Undo and redo call `onChangeText`
 * with the text to restore. The browser's own undo goes wrong in a field that reformats its text.
 */
export const useUndoHistory: typeof phone.useUndoHistory = ({ input, multiline, value, onChangeText }) => {
  const steps = useRef({ past: [] as string[], future: [] as string[], now: value, goal: value, at: 0 })
  useEffect(() => {
    const { past, now, goal, at } = steps.current
    if (value === now) return
    steps.current.now = value
    if (value === goal) return
    const isTyped = document.activeElement === (input.current as unknown)
    const time = performance.now()
    const isNewStep = time - at > PAUSE_MS || past.length === 0
    Object.assign(steps.current, { past: !isTyped ? [] : isNewStep ? [...past, now] : past, future: [], at: time })
  })

  const change = useRef(onChangeText)
  useEffect(() => {
    change.current = onChangeText
  })
  useEffect(() => {
    const element = input.current as unknown as HTMLInputElement
    function go(event: Event, from: 'past' | 'future', to: 'past' | 'future') {
      event.preventDefault()
      const goal = steps.current[from].pop()
      if (goal === undefined) return
      steps.current[to].push(steps.current.now)
      Object.assign(steps.current, { goal, at: 0 })
      change.current(goal)
    }
    const undo = (event: Event) => go(event, 'past', 'future')
    const redo = (event: Event) => go(event, 'future', 'past')

    const unmounted = new AbortController()
    const onKey = (event: KeyboardEvent) => {
      if (event.altKey || !(event.ctrlKey || event.metaKey)) return
      const key = event.key.toLowerCase()
      if (key === 'y' || (key === 'z' && event.shiftKey)) redo(event)
      else if (key === 'z') undo(event)
    }
    const onInput = (event: InputEvent) => {
      if (event.inputType === 'historyUndo') undo(event)
      if (event.inputType === 'historyRedo') redo(event)
    }
    element.addEventListener('keydown', onKey, unmounted)
    element.addEventListener('beforeinput', onInput, unmounted)
    return () => unmounted.abort()
  }, [input, multiline])
}
