import { useCallback, useLayoutEffect, useRef } from 'react'

/**
 * Returns a function that never changes, for the dependencies of an effect. It calls the `action` of the latest render,
 * without arguments.
 */
export function useLatestCallback(action?: () => void): () => void {
  const latest = useRef(action)
  useLayoutEffect(() => {
    latest.current = action
  })
  return useCallback(() => latest.current?.(), [])
}
