import { useCallback, useLayoutEffect, useRef } from 'react'

/** Always the same function. It runs the action of the last draw, without arguments. */
export function useLatest(action?: () => void): () => void {
  const latest = useRef(action)
  useLayoutEffect(() => {
    latest.current = action
  })
  return useCallback(() => latest.current?.(), [])
}
