import { useCallback, useEffect } from 'react'
import { listenForLinks, linking, useLinking } from '@/app/links/linking'
import { navigateWithDeepLink, setLinking } from '@/core/navigation'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

/**
 * Handles links while the app runs. Returns a function that opens the link or the notification with which the app was
 * started. Call that function once the first screen is there, so that Back leads to that screen.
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
