/*
 * Combines the reward screen with the loading of the referral code that it shows.
 * `useReferralCode` fills the store, either with an answer to a request or with the code kept on
 * the phone, and `RewardProgram` reads the result from there. The footer follows from it: with a
 * code it offers sharing, without one a button that requests the code or opens the login. The
 * branch in the store goes into the shared message together with the code and the language.
 */
import { useNavigation, useRoute, type NavigationProp, type ParamListBase } from '@react-navigation/native'
import { useEffect, useLayoutEffect } from 'react'
import { View } from 'react-native'
import { isLoginSelector, userInfoSelector } from '@/account/zolvaSlice'
import { setHomePage } from '@/core/appSlice'
import { navigate, type RouteParams } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { FooterFrame } from '@/forms/kit/FooterFrame'
import { BottomFade } from '@/forms/kit/Fades'
import { FormSection } from '@/forms/kit/FormSection'
import { useLanguage, useTexts } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import {
  getReferralCodeRequest,
  lastDbBranchSelector,
  referralCodeSelector,
  setReferralCode,
  validateReferralCodeSelector,
} from '@/core/mgmSlice'
import { Campaign } from './Campaign'
import { GuideCard } from '@/shared/referral/GuideCard'
import { MGMDescription, MGMHeading } from '@/shared/referral/Headings'
import { LinkButton } from '@/shared/referral/LinkButton'
import { ReferralCode } from '@/shared/referral/ReferralCode'
import { handleShare } from '@/shared/referral/shareMessage'
import { ShareButton } from './ShareButton'
import { Button } from '@/ui/buttons/Button'
import { makeStyle } from '@/ui/dimensions'
import { ScrollContainer } from '@/ui/frame/ScrollContainer'
import { useLatestCallback } from '@/ui/useLatestCallback'

/**
 * Adds this screen's params to the app-wide route types. They may be `undefined`, so the screen
 * falls back to an empty object when it reads them.
 */
declare module '@/core/navigation' {
  interface RouteParams {
    /** `fromStl`: show the code of the online loan's customer, if there is one. */
    MGMProgram: { fromStl?: boolean } | undefined
  }
}

/**
 * Without `onConfirm` in the params, the terms show only a button to go back and ask for no
 * consent.
 */
const showTerms = () => navigate(ROUTES.MGMTermsAndConditions, { readonly: true })

/**
 * After the login the customer lands on `ZolvaMGMProgram`, which shows this same screen in the
 * account area.
 */
function logInForCode() {
  navigate(ROUTES.Zolva, { screen: ROUTES.ZolvaLogin, params: { routeAfterLogin: ROUTES.ZolvaMGMProgram } })
  store.dispatch(setHomePage(ROUTES.ZolvaHome))
}

/**
 * Shows what the customer and a friend get when the friend takes a loan, and the customer's referral code, which they
 * can share. Without a code, the button requests it. A visitor has to log in first.
 */
export function RewardProgram() {
  const t = useTexts('mgm')
  const style = useStyle()
  const language = useLanguage()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { fromStl = false } = (useRoute().params ?? {}) as NonNullable<RouteParams['MGMProgram']>
  const branch = useAppSelector(lastDbBranchSelector)
  const { referralCode, referralCodeForStl } = useAppSelector(referralCodeSelector)
  // With `fromStl`, the online loan's code goes first and the customer's own code is the fallback:
  // 'X' and 'Y' give 'X', but '' and 'Y' give 'Y'. Without `fromStl`, the online loan's code is
  // ignored even if it has been loaded.
  const code = (fromStl && referralCodeForStl) || referralCode
  const { isLoggedIn, onPressViewCode } = useReferralCode()

  // The header button and the footer button share through this one function. It reads the current
  // code and branch when pressed, so the effect below needn't list them.
  const share = useLatestCallback(() => void handleShare(language, code, branch))
  // A layout effect runs before the screen is painted, so the header doesn't appear without its
  // icon first.
  useLayoutEffect(
    () => navigation.setOptions({ headerRight: () => <ShareButton onPressButton={() => share()} /> }),
    [navigation, share],
  )
  return (
    <ScrollContainer
      footer={
        <FooterFrame style={style.footer}>
          <View pointerEvents="none" style={style.fade}>
            <BottomFade show />
          </View>
          {code ? (
            <>
              <View style={style.column}>
                <LinkButton label={t('tnc')} onPress={showTerms} />
              </View>
              <ReferralCode code={code} />
              <View style={style.column}>
                <Button icon label={t('invite_now')} onPress={() => share()} />
              </View>
            </>
          ) : (
            <View style={style.column}>
              <Button label={t('view_my_code')} onPress={isLoggedIn ? onPressViewCode : logInForCode} />
            </View>
          )}
        </FooterFrame>
      }
    >
      <FormSection useFormWidth style={style.section}>
        <MGMHeading headingText={t('heading')} />
        <GuideCard />
        <MGMDescription />
      </FormSection>
      <Campaign />
      {!code && (
        <FormSection useFormWidth>
          <LinkButton label={t('tnc')} onPress={showTerms} />
        </FormSection>
      )}
    </ScrollContainer>
  )
}

/**
 * Loads the customer's referral code. After a login it comes from the lender. The code of an online loan's customer is
 * read from the phone.
 */
function useReferralCode() {
  const customerId = useAppSelector(userInfoSelector)?.customerId
  // A login without a customer number doesn't count, because the request needs the number. The
  // button then leads to the login.
  const isLoggedIn = useAppSelector(isLoginSelector) && !!customerId
  const { referralCode, referralCodeForStl } = useAppSelector(referralCodeSelector)
  const { isLoading } = useAppSelector(validateReferralCodeSelector)

  // `showsFailure` separates a press from the automatic request: only after a press does the
  // customer learn that there is no code.
  const requestCode = (showsFailure: boolean) =>
    customerId && store.dispatch(getReferralCodeRequest({ customerId, showsFailure }))
  const ask = useLatestCallback(() => requestCode(false))
  // Turns false as soon as a code arrives. A failed request leaves it true, so the effect doesn't
  // run again and no loop of requests starts. The button is then the way to retry.
  const isWanted = isLoggedIn && !referralCode
  // `customerId` is a dependency so that a change of customer sends a new request even if
  // `isWanted` stays true.
  useEffect(() => {
    if (isWanted) ask()
  }, [isWanted, customerId, ask])
  // While a new code is being requested, the stored one may still belong to an earlier borrower.
  const isMissing = !isWanted && !referralCodeForStl && !isLoading
  // Runs when `isMissing` becomes true, not on each render. If the phone has no code, the value
  // stays true and the storage isn't read again.
  useEffect(() => {
    if (isMissing) void readStoredCode()
  }, [isMissing])
  return { isLoggedIn, onPressViewCode: () => requestCode(true) }
}

/**
 * A failed read counts as no stored code, so the screen stays usable. `isSTL` keeps the code apart
 * from the one that belongs to the login.
 */
async function readStoredCode() {
  const referralCode = await storage.get(STORAGES.STL_CRN).catch(() => null)
  if (referralCode) store.dispatch(setReferralCode({ referralCode, isSTL: true }))
}

/**
 * Serves as the height and as the negative offset, so the fade ends exactly at the top edge of the
 * footer. It lies over the scrolled content, which is why it lets touches through.
 */
const FADE = 120

const useStyle = makeStyle(({ isTablet, formWidth }) => ({
  section: { gap: 20, paddingVertical: 8 },
  footer: { gap: 12, paddingBottom: 16 },
  fade: { position: 'absolute', top: -FADE, left: 0, right: 0, height: FADE },
  column: isTablet ? { width: formWidth, alignSelf: 'center' } : { marginHorizontal: 20 },
}))
