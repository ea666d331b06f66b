import type { StackNavigationOptions } from '@react-navigation/stack'
import { Suspense } from 'react'
import { useDimensions } from '@/ui/dimensions'
import { Header } from '@/ui/frame/Header'
import { onDemand } from '@/ui/stack/onDemand'
import type { ZolvaHeaderOptions } from './ZolvaHeader'

const getZolvaHeader = onDemand(async () => (await import('./ZolvaHeader')).ZolvaHeader)

/**
 * Returns the navigation options of a screen about one account. Its header shows the account number, and the customer
 * can choose another account there. `options` can add the credit limit or the available credit, a label for overdue
 * accounts, and instalment loans to choose from.
 * If the route has a parameter `loanAccountNo`, the header makes that account active.
 * The header lies over the screen. So pass `useAccountHeaderMargin(boxes)` as `roundedTopMargin` to the screen's
 * container.
 */
export const createAccountHeader = (options: ZolvaHeaderOptions = {}): StackNavigationOptions => ({
  header(props) {
    const ZolvaHeader = getZolvaHeader()
    return (
      <Suspense fallback={<Header {...props} />}>
        <ZolvaHeader {...props} {...options} />
      </Suspense>
    )
  },
})

/**
 * Returns the `roundedTopMargin`, in points, that a screen's container needs below an account header. `boxes` is the
 * number of boxes in the header: one for the account number, one for an amount and one for the overdue label.
 */
export function useAccountHeaderMargin(boxes = 1) {
  const { HEADER_HEIGHT, responsiveSize } = useDimensions()
  return HEADER_HEIGHT + boxes * responsiveSize(48)
}
