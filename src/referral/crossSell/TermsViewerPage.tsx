/*
 * Displays one term in a tall popup, with its name as the header and a button that closes it. The
 * term comes entirely from the route parameters, and `TermContent` chooses how to render it.
 */
import { useRoute, type RouteProp } from '@react-navigation/native'
import { View } from 'react-native'
import type { RouteParams } from '@/core/navigation'
import { useTexts } from '@/i18n/translator'
import { SecondaryButton } from '@/ui/buttons/SecondaryButton'
import { PopUpContainer } from '@/ui/popups/PopUpContainer'
import { PopUpHeader } from '@/ui/popups/PopUpHeader'
import { useClosePopUp } from '@/ui/popups/popUpRoute'
import { TermContent } from './TermContent'
import type { ViewableTerm } from './termsList'
import { useTermsPopUpStyle } from './useTermsPopUpStyle'

/**
 * Merges this page's parameters into the shared route map.
 */
declare module '@/core/navigation' {
  interface RouteParams {
    TermsViewerPage: ViewableTerm
  }
}

/** Shows a single term: a picture, a PDF, a web page or a text. */
export function TermsViewerPage() {
  const { params } = useRoute<RouteProp<{ TermsViewerPage?: RouteParams['TermsViewerPage'] }>>()
  // The name goes to the header and the rest to `TermContent`. Without parameters the rest is
  // empty, which ends in an empty statement and not an error.
  const { tncName = '', ...term } = params ?? {}
  const t = useTexts('crossSell')
  const style = useTermsPopUpStyle()
  const close = useClosePopUp()
  return (
    <PopUpContainer>
      <View style={[style.card, style.tall]}>
        <PopUpHeader headerText={tncName} uppercase={false} />
        <View style={style.body}>
          <TermContent {...term} />
        </View>
        <SecondaryButton label={t('cc_tnc.back_label')} onPress={close} />
      </View>
    </PopUpContainer>
  )
}
