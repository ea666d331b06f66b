/*
 * Shows the customer the terms behind the chosen products and submits the choice on confirmation.
 * The complete request, callbacks included, arrives as a route parameter; this page reads its
 * product codes to decide which lists to show and dispatches it as it came. Loan terms are built
 * from the stored texts, card and gift terms from what the previous page fetched into the store.
 * Tapping a row opens `TermsViewerPage` with that term, and the back button closes the popup
 * without sending anything.
 */
import { useRoute, type RouteProp } from '@react-navigation/native'
import { useContext, type ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { languageSelector } from '@/core/language/languageSlice'
import { navigate, type RouteParams } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { bundleProductCode } from '@/core/tables/crossSell'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { useHasConsentTexts } from '@/shared/consent/useHasConsentTexts'
import { MenuRow } from '@/shared/rows/MenuRow'
import { Button } from '@/ui/buttons/Button'
import { SecondaryButton } from '@/ui/buttons/SecondaryButton'
import { Text } from '@/ui/Text'
import { MissingTermsNotice } from '@/shared/terms/MissingTerms'
import { PopUpContainer } from '@/ui/popups/PopUpContainer'
import { PopUpPartsContext, useClosePopUp } from '@/ui/popups/popUpRoute'
import { submitCrossSellApplication, termsSelector, type CrossSellRequest } from './crossSellSlice'
import { listCardTerms, listRevolvingLoanTerms, type ViewableTerm } from './termsList'
import { useTermsPopUpStyle } from './useTermsPopUpStyle'

/**
 * Adds this page's entry to the shared route map by declaration merging, so `navigate` can check
 * the parameters.
 */
declare module '@/core/navigation' {
  interface RouteParams {
    /** The customer's choice. It is sent once the terms are accepted. */
    TermsPage: { crossSellRequest: CrossSellRequest }
  }
}

/**
 * Stands in when the route has no parameters. Its empty product list filters out both term lists,
 * so the page renders without headings.
 */
const NOTHING: CrossSellRequest = { primaryReferenceNo: '', crossSellProduct: [] }
const { REVOLVING_LOAN, CREDIT_CARD } = bundleProductCode

/** Lists the terms of the chosen products. The button accepts them and sends the choice. */
export function TermsPage() {
  const { params } = useRoute<RouteProp<{ TermsPage?: RouteParams['TermsPage'] }>>()
  const { crossSellRequest = NOTHING } = params ?? {}
  const t = useTexts('crossSell')
  const style = useTermsPopUpStyle()
  const close = useClosePopUp()
  const language = useAppSelector(languageSelector)
  const texts = useAppSelector(termTextsSelector)
  const hasLoan = crossSellRequest.crossSellProduct.includes(REVOLVING_LOAN)
  // The extra consent text is demanded only if the loan was chosen. While this is false, the lists
  // give way to a notice and the confirm button is disabled, so nobody accepts terms that could
  // not be displayed.
  const canRead = useHasConsentTexts(...(hasLoan ? (['revolvingLoan'] as const) : []))
  const { genericTerms, giftTerms } = useAppSelector(termsSelector)

  // The filter keeps the order written here, so the loan comes before the card whatever the order
  // in the request. For loan terms, the untranslated `title` serves as the `id`, which gives the
  // rows keys that don't change with the language.
  const lists = [
    {
      product: REVOLVING_LOAN,
      title: t('zolva_terms.header'),
      terms: listRevolvingLoanTerms(texts, language).map(({ title, ...term }) => ({
        id: title,
        tncName: t(title),
        ...term,
      })),
    },
    { product: CREDIT_CARD, title: t('cc_tnc.title'), terms: listCardTerms(genericTerms, giftTerms, language) },
  ].filter(({ product }) => crossSellRequest.crossSellProduct.includes(product))
  return (
    <PopUpContainer>
      <View style={style.card}>
        <ScrollView style={style.scroll}>
          {!canRead && <MissingTermsNotice />}
          {(canRead ? lists : []).map(({ product, title, terms }, index) => (
            <View key={product} style={index > 0 && style.apart}>
              <Heading isFirst={index === 0}>{title}</Heading>
              {terms.map(({ id, ...term }) => (
                <MenuRow key={id} title={term.tncName} onPress={() => open(term)} />
              ))}
            </View>
          ))}
        </ScrollView>
        <View style={style.buttons}>
          <Button
            commits
            label={t('cc_tnc.confirm_btn_label')}
            disabled={!canRead}
            onPress={() => store.dispatch(submitCrossSellApplication(crossSellRequest))}
          />
          <SecondaryButton label={t('cc_tnc.back_label')} onPress={close} />
        </View>
      </View>
    </PopUpContainer>
  )
}

/**
 * The rows strip `id` before calling this, because it serves only as a list key.
 */
const open = (term: ViewableTerm) => navigate(ROUTES.TermsViewerPage, term)

/** The first heading is the name of the popup for screen readers. */
function Heading({ isFirst, children }: { isFirst: boolean; children: ReactNode }) {
  // Only the first heading may take the popup's ref and id; a second one would claim the same
  // title.
  const parts = useContext(PopUpPartsContext)
  return (
    <Text
      {...(isFirst && { ref: parts?.title, accessible: true, id: parts?.titleId })}
      role="heading"
      variant="bold"
      size={16}
    >
      {children}
    </Text>
  )
}
