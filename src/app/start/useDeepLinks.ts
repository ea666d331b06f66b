import { useCallback, useEffect } from 'react'
import { listenForLinks, linking, useLinking } from '@/app/links/linking'
import { navigateWithDeepLink, setLinking } from '@/core/navigation'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

/**
 * Handles links while the app runs. Returns a function that waits for the first screen, and then opens the link or the
 * notification that started the app. Call that function at every start, because the splash screen stays until then.
 */
export function useDeepLinks() {
  const { getInitialURL } = useLinking()

  useEffect(() => {
    setLinking(linking)
    return listenForLinks(navigateWithDeepLink)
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
