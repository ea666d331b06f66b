import type { StackNavigationOptions } from '@react-navigation/stack'
import { Suspense } from 'react'
import { useDimensions } from '@/ui/dimensions'
import { Header } from '@/ui/frame/Header'
import { onDemand } from '@/ui/stack/onDemand'
import type { ZolvaHeaderOptions } from './ZolvaHeader'

const getZolvaHeader = onDemand(async () => (await import('./ZolvaHeader')).ZolvaHeader)

/**
 * The `options` of a screen that works on one of the customer's accounts. Its frame begins at `useRoomForAccount()`, so
 * that the account stays in view.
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

/** The `roundedTopMargin` under a header with so many boxes: the account, a figure, the word that it is overdue. */
export function useRoomForAccount(boxes = 1) {
  const { HEADER_HEIGHT, responsiveSize } = useDimensions()
  return HEADER_HEIGHT + boxes * responsiveSize(48)
}
