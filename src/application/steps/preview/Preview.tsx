import { useNavigation, useRoute } from '@react-navigation/native'
import { Activity, useLayoutEffect } from 'react'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { promoCodeSelector } from '@/application/idvSlice'
import { goBack } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { fromDeepLinkSelector } from '@/core/mgmSlice'
import { SectionHeader } from '@/application/card/SectionHeader'
import { useHasConsentTexts } from '@/shared/consent/useHasConsentTexts'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { PreviewFooter } from './PreviewFooter'
import { getPreviewSections, SECTIONS } from './sections'

declare module '@/core/navigation' {
  interface RouteParams {
    /** `fromRoute`: the screen that has opened the preview. */
    Preview: { fromRoute?: RouteName } | undefined
  }
}

/** Shows the whole application before it is submitted. */
export function Preview() {
  useBackButton()
  const sections = getPreviewSections({
    isAccountHolder: useAppSelector(isApplicantLoggedInSelector),
    isExistingCustomer: useAppSelector(isExistingCustomerSelector),
    isReferred: useAppSelector(fromDeepLinkSelector),
    hasPromotions: !!useAppSelector(promoCodeSelector),
  })
  const canRead = useHasConsentTexts('statements', 'thirdParties')
  return (
    <>
      {!canRead && <MissingTerms />}
      {/*
       * Hidden instead of removed: if the language changes during the submission, the button must still open the
       * result.
       */}
      <Activity mode={canRead ? 'visible' : 'hidden'}>
        <ScrollContainer
          shadowTop
          hideRipple
          disableScrollIntoView
          noFooterSpacing
          // The header of each section stays at the top while its card scrolls below it.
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
 * Makes Back possible only for an existing customer who has just updated details. A resumed application has no earlier
 * step: Back would lead to the home screen.
 */
function useBackButton() {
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
