import { useCallback, useEffect } from 'react'
import { followLinks, linking, useLinking } from '@/app/links/linking'
import { navigateWithDeepLink, setLinking } from '@/core/navigation'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

/**
 * Follows links while the app runs, and gives the way to follow the one that started it. That one opens over the first
 * screen, so that there is always a way back, and no start waits for it.
 */
export function useLinks() {
  const { getInitialURL } = useLinking()

  useEffect(() => {
    setLinking(linking)
    return followLinks(navigateWithDeepLink)
  }, [])

  return useCallback(
    () =>
      void getInitialURL().then(
        destination => destination && navigateWithDeepLink(destination),
        captureErrorWithExtraData,
      ),
    [getInitialURL],
  )
}
