import { useNavigation, useRoute } from '@react-navigation/native'
import { Activity, useLayoutEffect } from 'react'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { promoCodeSelector } from '@/application/idvSlice'
import { goBack } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { fromDeepLinkSelector } from '@/core/mgmSlice'
import { SectionHeader } from '@/application/card/SectionHeader'
import { useCanRead } from '@/shared/consent/useCanRead'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { PreviewFooter } from './PreviewFooter'
import { chooseSections, SECTIONS } from './sections'

declare module '@/core/navigation' {
  interface RouteParams {
    Preview: { fromRoute?: RouteName } | undefined
  }
}

/** The whole application, to read once more before it is sent. */
export function Preview() {
  useWayBack()
  const sections = chooseSections({
    isAccountHolder: useAppSelector(isAccountHolderSelector),
    isExistingCustomer: useAppSelector(isExistingCustomerSelector),
    isReferred: useAppSelector(fromDeepLinkSelector),
    hasPromotions: !!useAppSelector(promoCodeSelector),
  })
  const canRead = useCanRead('statements', 'thirdParties')
  return (
    <>
      {!canRead && <MissingTerms />}
      {/* The application may be on its way as the language changes, and its end has to be told. */}
      <Activity mode={canRead ? 'visible' : 'hidden'}>
        <ScrollContainer
          shadowTop
          hideRipple
          disableScrollIntoView
          noFooterSpacing
          // The head of each section stays while its card scrolls under it.
          stickyHeaderIndices={sections.map((_, index) => index * 2)}
          footer={<PreviewFooter />}
        >
          {sections.flatMap(key => {
            const { Card, ...header } = SECTIONS[key]
            return [<SectionHeader key={`${key}-header`} {...header} />, <Card key={key} />]
          })}
        </ScrollContainer>
      </Activity>
    </>
  )
}

/**
 * Only a customer of old who has just updated something can go back from here. After an application was resumed there is
 * nothing to go back to but home.
 */
function useWayBack() {
  const navigation = useNavigation()
  const { fromRoute } = (useRoute().params ?? {}) as { fromRoute?: RouteName }
  useLayoutEffect(() => {
    const { routes = [], index = 0 } = navigation.getState() ?? {}
    const isResumed = routes[index - 1]?.name === ROUTES.HomeScreen
    if (fromRoute === ROUTES.ExistingCustomerUpdate && !isResumed) {
      navigation.setParams({ onPressLeftBtn: goBack } as never)
    }
  }, [navigation, fromRoute])
}
