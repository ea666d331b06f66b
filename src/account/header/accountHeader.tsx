import type { StackNavigationOptions } from '@react-navigation/stack'
import { Suspense } from 'react'
import { useDimensions } from '@/ui/dimensions'
import { Header } from '@/ui/frame/Header'
import { onDemand } from '@/ui/stack/onDemand'
import type { ZolvaHeaderOptions } from './ZolvaHeader'

const getZolvaHeader = onDemand(async () => (await import('./ZolvaHeader')).ZolvaHeader)

/**
 * Returns the `options` of a screen about one account, which its header names. The screen's content must begin at
 * `useAccountHeaderMargin()`, or it covers the header.
 */
export const accountHeader = (options: ZolvaHeaderOptions = {}): StackNavigationOptions => ({
  header(props) {
    const ZolvaHeader = getZolvaHeader()
    return (
      <Suspense fallback={<Header {...props} />}>
        <ZolvaHeader {...props} {...options} />
      </Suspense>
    )
  },
})

/** Returns the `roundedTopMargin` below an account header with this many boxes: account, amount, overdue label. */
export function useAccountHeaderMargin(boxes = 1) {
  const { HEADER_HEIGHT, responsiveSize } = useDimensions()
  return HEADER_HEIGHT + boxes * responsiveSize(48)
}
