import { useRoute, type RouteProp } from '@react-navigation/native'
import { useCallback, useEffect } from 'react'
import { View } from 'react-native'
import { biometrySelector, promptBiometry } from '@/core/appSlice'
import { Biometrics } from '@/assets/pictures/Biometrics'
import { FingerLogin } from '@/assets/pictures/FingerLogin'
import { termTextsSelector } from '@/core/content/terms'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { goBack, navigate } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { type RouteName } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { CheckBox } from '@/forms/checks/CheckBox'
import { Form } from '@/forms/Form'
import { AgreementScrollIndicator } from '@/forms/kit/AgreementScrollIndicator'
import { useLocalForm } from '@/forms/useForm'
import { biometricLoginFormSchema } from '@/forms/validation'
import { useTexts } from '@/i18n/translator'
import { AgreementFooter } from '@/shared/agreement/AgreementFooter'
import { MissingTermsNotice } from '@/shared/terms/MissingTerms'
import { Terms } from '@/shared/terms/Terms'
import { Button } from '@/ui/buttons/Button'
import { makeStyle, useDimensions } from '@/ui/dimensions'
import { toast } from '@/ui/feedback/toast'
import { Container } from '@/ui/frame/Container'
import { Text } from '@/ui/Text'
import { useCustomScroll } from '@/ui/useCustomScroll'
import { removeStoredFlags } from './biometry'

type Params = { nextRoute?: RouteName } | undefined
declare module '@/core/navigation' {
  interface RouteParams {
    BiometricLogin: Params
  }
}

/** Shows the terms of the biometric login. The customer agrees and switches it on, or declines. */
export function BiometricLogin() {
  const style = useStyle()
  const t = useTexts('biometric')
  const { responsiveSize } = useDimensions()
  const nextRoute = useRoute<RouteProp<{ BiometricLogin: Params }>>().params?.nextRoute
  const { BIOMERIC_LOGIN_TNC: terms } = useAppSelector(termTextsSelector)
  const { type, isActive } = useAppSelector(biometrySelector)
  const form = useLocalForm<{ tnc?: boolean }>({ schema: biometricLoginFormSchema, initialValues: { tnc: false } })
  const { setValue } = form
  const scroll = useCustomScroll({ onEndReached: useCallback(() => setValue('tnc', true), [setValue]) })

  useEffect(() => {
    if (isActive) toast.show(t('enabled_biometric_login'))
  }, [isActive, t])

  const Picture = type === 'Biometrics' || type === 'FaceID' ? Biometrics : FingerLogin
  return (
    <Form form={form} onSubmit={() => store.dispatch(promptBiometry(nextRoute))}>
      <Container paddingForTablet>
        <View style={style.question}>
          <Text role="heading" variant="bold" size={16} align="center">
            {t('do_you_want_enable_biometric')}
          </Text>
          <Picture width={responsiveSize(50)} />
        </View>
        <View style={style.terms}>
          {terms ? (
            <>
              <Terms
                html={terms}
                scrollViewRef={scroll.scrollViewRef}
                onScroll={scroll.onScroll}
                onMeasure={scroll.setContentHeight}
              />
              <AgreementScrollIndicator {...scroll} />
            </>
          ) : (
            <MissingTermsNotice />
          )}
        </View>
        <CheckBox name="tnc" label={t('agree_terms')} containerStyle={style.consent} />
        <AgreementFooter
          agree={<Button label={t('enable')} disabled={!terms} onPress={form.submit} />}
          disagreeText={t('not_now')}
          onDisagree={() => declineBiometricLogin(nextRoute)}
        />
      </Container>
    </Form>
  )
}

function declineBiometricLogin(nextRoute?: RouteName) {
  goBack()
  if (nextRoute) navigate(nextRoute)
  removeStoredFlags(
    STORAGES.BIOMETRIC_LOGIN,
    STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN,
    STORAGES.PROMPT_BIOMETRY_AFTER_LOGIN,
  ).catch(captureErrorWithExtraData)
}

const useStyle = makeStyle(({ isTablet, tabletFormSpacing }) => ({
  question: { alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingBottom: 12 },
  // On tablets the scroll bar is in the margin.
  terms: { flex: 1, ...(isTablet && { marginRight: -tabletFormSpacing, paddingRight: tabletFormSpacing }) },
  consent: { paddingTop: 12, paddingHorizontal: isTablet ? 0 : 20 },
}))
