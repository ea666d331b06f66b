/*
 * Lets the customer tick extra products, enter a promo code and pick a gift, then either continue
 * or skip. The store decides which products appear, while the form holds the ticks and the gift;
 * effects and callbacks keep the form in step when the store changes. Submitting runs
 * `requestTerms`, which builds the request, fetches the terms and hands both over by opening
 * `TermsPage`, where the choice is finally sent. Skipping reports the offer without reference
 * numbers and leaves for the home screen. `useHasMore` measures the scroll view so that the footer
 * knows when to fade the content.
 */
import {
  useNavigation,
  useRoute,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
} from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import {
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native'
import { showAlert } from '@/core/alerts'
import { termTextsSelector } from '@/core/content/terms'
import { replaceFormWithResult, navigate, type RouteParams } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { bundleProductCode } from '@/core/tables/crossSell'
import { CROSS_SELL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FormValues } from '@/forms/formValues'
import { FormContainer } from '@/forms/kit/FormContainer'
import { LoadingRowsWithRetry } from '@/forms/pickers/listPlaceholders'
import { useForm, useFieldValue } from '@/forms/useForm'
import { crossSellProductSchema } from '@/forms/validation'
import { backToHomeScreen } from '@/shared/flow/backToHome'
import { MissingTermsNotice } from '@/shared/terms/MissingTerms'
import { allowedProductsSelector } from './allowedProducts'
import {
  crossSellInfoSelector,
  getTerms,
  getWelcomeGifts,
  syncBundleInfo,
  welcomeGiftsSelector,
  type CrossSellRequest,
  type WelcomeGift,
} from './crossSellSlice'
import { filterLabelledProducts } from './products'
import { SelectProductForm } from './SelectProductForm'
import { SelectProductPageFooter } from './SelectProductPageFooter'

const { REVOLVING_LOAN, CREDIT_CARD } = bundleProductCode

/** The value of the form while the lender offers no gifts. */
const NO_GIFT: WelcomeGift = { id: '11', giftName: 'No Gift' }

/** Offers a revolving loan and a credit card to a customer who has applied for a loan. The customer can skip them. */
export function SelectProductPage() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { params } = useRoute<RouteProp<{ SelectProductPage?: RouteParams['SelectProductPage'] }>>()
  const { primaryReferenceNo = '' } = params ?? {}
  const { customerId } = useAppSelector(crossSellInfoSelector)
  const { welcomeGifts, promotionCodeValid, enabledPromoCode, enabledWelcomeGift } =
    useAppSelector(welcomeGiftsSelector)
  const allowedProducts = useAppSelector(allowedProductsSelector)
  // Both lists are kept because they explain different empty screens: no allowed product shows
  // loading rows with a retry, while allowed products that the texts filter out show the missing
  // terms notice.
  const products = filterLabelledProducts(allowedProducts, useAppSelector(termTextsSelector))
  const { hasMore, handlers } = useHasMore()

  const form = useForm({ formId: CROSS_SELL_FORM, schema: crossSellProductSchema })
  const hasLoan = useFieldValue(form, 'checkBoxRevolvingLoan')
  const hasCard = useFieldValue(form, 'checkBoxCreditCard')

  const { setValue } = form
  // Runs on mount and again when the gift setting or the customer changes. Any gift chosen before
  // is dropped first, because it may not be in the list that is now requested.
  useEffect(() => {
    setValue('welcomeGift', enabledWelcomeGift ? undefined : NO_GIFT)
    if (enabledWelcomeGift) store.dispatch(getWelcomeGifts({ customerId }))
  }, [setValue, enabledWelcomeGift, customerId])

  /** Requests the gifts and the terms again. The credit card can't be offered without them. */
  function requestAgain() {
    if (enabledWelcomeGift) store.dispatch(getWelcomeGifts({ customerId }))
    // Without a `type`, this asks for the card's own terms, not for those of a gift.
    store.dispatch(getTerms({ customerId }))
  }

  // A product can leave the list after its box was ticked, for instance when the texts change. Its
  // box would then be hidden but still count as chosen, so the effect below unticks it. That makes
  // the flag false again, and the effect settles.
  const isLoanGone = !!hasLoan && !products.includes(REVOLVING_LOAN)
  const isCardGone = !!hasCard && !products.includes(CREDIT_CARD)
  useEffect(() => {
    if (isLoanGone) setValue('checkBoxRevolvingLoan', false)
    if (isCardGone) setValue('checkBoxCreditCard', false)
  }, [setValue, isLoanGone, isCardGone])

  function sendPromoCode(promotionCode?: string) {
    // Leaving the field without a change keeps the chosen gift.
    const { promoCode: former } = crossSellInfoSelector(store.getState())
    // A code counts as judged once the lender has called it valid or invalid. If 'CARD500' was
    // answered with a server error, `promotionCodeValid` is null and sending 'CARD500' again makes
    // a new request; if it was accepted, the same code returns early. An empty text and undefined
    // both mean no code, so they compare as equal.
    const isJudged = !promotionCode || promotionCodeValid !== null
    if (isJudged && (promotionCode || undefined) === (former || undefined)) return
    setValue('welcomeGift', enabledWelcomeGift ? undefined : NO_GIFT)
    // Puts the gift that belongs to an accepted code into the form. Until then the field stays as
    // reset above.
    const validateCallback = (gift: WelcomeGift) => setValue('welcomeGift', gift)
    store.dispatch(getWelcomeGifts({ customerId, promotionCode, validateCallback }))
  }

  function skip() {
    store.dispatch(
      syncBundleInfo({
        primaryRefNo: primaryReferenceNo,
        revolvingLoanRefNo: null,
        revolvingLoanEnable: allowedProducts.includes(REVOLVING_LOAN),
        creditCardRefNo: null,
        creditCardOptEnable: allowedProducts.includes(CREDIT_CARD),
      }),
    )
    backToHomeScreen(navigation)
  }
  return (
    <FormContainer
      {...handlers}
      form={form}
      onSubmit={values => requestTerms(navigation, primaryReferenceNo, values)}
      scrollEventThrottle={16}
      footer={
        <SelectProductPageFooter
          disabled={!hasLoan && !hasCard}
          showBottomFading={hasMore}
          onPressSubmit={form.submit}
          onPressBack={skip}
        />
      }
    >
      <SelectProductForm
        {...{ products, promotionCodeValid, welcomeGifts, enabledWelcomeGift, enabledPromoCode }}
        onSubmitPromoCode={sendPromoCode}
      />
      {!allowedProducts.length ? (
        <View style={styles.missing}>
          <LoadingRowsWithRetry onRetry={requestAgain} />
        </View>
      ) : (
        !products.length && <MissingTermsNotice />
      )}
    </FormContainer>
  )
}

const styles = StyleSheet.create({ missing: { alignItems: 'center' } })

const showServerError = () => showAlert({ message: 'common:SERVER_ERROR' }, { showCloseIcon: false })

/**
 * Requests the terms of the chosen products, and opens them if the customer is still on the screen. Accepting the terms
 * sends the choice.
 */
function requestTerms(
  { isFocused }: NavigationProp<ParamListBase>,
  primaryReferenceNo: string,
  values: FormValues[typeof CROSS_SELL_FORM],
) {
  // Read from the store at the time of submitting, so the request carries the current promo code
  // and not one from an earlier render.
  const { customerId, promoCode } = crossSellInfoSelector(store.getState())
  const { checkBoxRevolvingLoan, checkBoxCreditCard, welcomeGift: gift, cardCollectMethod, cardCollectBranch } = values
  const crossSellRequest: CrossSellRequest = {
    primaryReferenceNo,
    crossSellProduct: [
      ...(checkBoxRevolvingLoan ? [REVOLVING_LOAN] : []),
      ...(checkBoxCreditCard ? [CREDIT_CARD] : []),
    ],
    promoCode,
    welcomeGift: gift?.id,
    welcomeGiftName: gift?.giftName,
    cardCollectMethod: cardCollectMethod as CrossSellRequest['cardCollectMethod'],
    cardCollectBranch,
    // These two callbacks belong to the later submission. They travel inside the request through
    // the route parameters, and `TermsPage` dispatches them unchanged.
    onSuccessCallback: () => replaceFormWithResult(ROUTES.TermsPage, ROUTES.SubmitSuccessfulPage),
    onFailureCallback: showServerError,
  }
  store.dispatch(
    getTerms({
      customerId,
      type: gift?.giftType,
      // Focus is checked when the answer arrives, not when the request starts. Without the check,
      // a late answer would open the terms or an alert over whatever screen the customer has moved
      // to.
      onSuccessCallback: () => isFocused() && navigate(ROUTES.TermsPage, { crossSellRequest }),
      onFailureCallback: () => isFocused() && showServerError(),
    }),
  )
}

const NEAR_THE_END = 2

/** Returns whether there is more content below the visible part. Spread `handlers` on the scroll view. */
function useHasMore() {
  const [hasMore, setMore] = useState(true)
  // Each event reports only one of the three numbers, so the others are remembered here. A ref is
  // enough because only `hasMore` has to cause a render.
  const place = useRef({ view: 0, content: 0, offset: 0 })
  function measure(change: Partial<typeof place.current>) {
    const { view, content, offset } = Object.assign(place.current, change)
    // Keeps the initial true until both heights are known. With a view of 600 and content of 1000,
    // there is more up to an offset of just under 398; from 398 on, the end counts as reached.
    if (view && content) setMore(view + offset < content - NEAR_THE_END)
  }
  return {
    hasMore,
    handlers: {
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
        measure({ offset: nativeEvent.contentOffset.y }),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => measure({ view: nativeEvent.layout.height }),
      onContentSizeChange: (_width: number, content: number) => measure({ content }),
    },
  }
}
