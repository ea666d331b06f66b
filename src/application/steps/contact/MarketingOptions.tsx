/*
 * Lets the applicant tick the marketing channels to refuse, between paragraphs of the terms. The
 * boxes write straight into the contact form under `marketingOptOut`. The agree button therefore
 * only goes back, while the header's right button first restores the answers the screen opened
 * with.
 */
import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect, useState } from 'react'
import { View } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { goBack } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { CONTACT_FORM } from '@/core/tables/formNames'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { FormContainer } from '@/forms/kit/FormContainer'
import { FormFooter } from '@/forms/kit/FormFooter'
import { FormSection } from '@/forms/kit/FormSection'
import { useForm } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { openPrivacyPolicy } from '@/shared/consent/consentLinks'
import { useHasConsentTexts } from '@/shared/consent/useHasConsentTexts'
import { MissingTerms } from '@/shared/terms/MissingTerms'
import { DebouncedTouchableOpacity } from '@/ui/press/DebouncedTouchableOpacity'
import { Text } from '@/ui/Text'

/**
 * Two rows of two boxes. Each pair holds the field's key and the text's key: `['mail',
 * 'direct_mailing']` becomes the field `marketingOptOut.mail` with the label
 * `marketing.direct_mailing`. `as const` keeps the literal types, so the composed names stay
 * exact.
 */
const CHANNELS = [
  [
    ['mail', 'direct_mailing'],
    ['phone', 'telephone_call'],
  ],
  [
    ['email', 'promotion_email'],
    ['sms', 'mobile_sms'],
  ],
] as const

/** Shows the channels for which the applicant can refuse direct marketing. */
export function MarketingOptions() {
  const t = useTexts(['mobileVerification', 'common'])
  const texts = useAppSelector(termTextsSelector)
  const canRead = useHasConsentTexts('marketing')
  const navigation = useNavigation()
  // No schema is given, because leaving all boxes empty is a valid answer too.
  const form = useForm({ formId: CONTACT_FORM })
  const { setValue } = form
  // The initializer runs only on the first render, before a box can be ticked, so later renders
  // don't replace this snapshot with changed answers.
  const [oldOptOuts] = useState(() => form.getValues().marketingOptOut)

  // A layout effect runs before the screen is painted, so the button has its handler as early as
  // possible.
  useLayoutEffect(() => {
    // The form is stored when the screen closes, so the old answers must be back before that.
    const discard = () => {
      setValue('marketingOptOut', oldOptOuts)
      goBack()
    }
    // The header is outside this component, so the handler reaches it through the route's params.
    navigation.setParams({ onPressRightBtn: discard } as never)
  }, [navigation, setValue, oldOptOuts])

  // Stands below all hooks, so that their order is the same whether or not the texts are there.
  if (!canRead) return <MissingTerms />
  return (
    <FormContainer form={form} footer={<FormFooter buttonOnly buttonLabel={t('common:agree')} onPress={goBack} />}>
      <FormSection style={{ gap: 12, paddingTop: 16 }}>
        <Text size={12}>{texts.LOAN_APPLICATION_DM_TNC2_S1}</Text>
        <View>
          {CHANNELS.map(([left, right]) => (
            <View key={left[0]} style={{ flexDirection: 'row' }}>
              <CheckBoxOption left name={`marketingOptOut.${left[0]}`} label={t(`marketing.${left[1]}`)} />
              <CheckBoxOption right name={`marketingOptOut.${right[0]}`} label={t(`marketing.${right[1]}`)} />
            </View>
          ))}
        </View>
        <Text size={12}>{texts.LOAN_APPLICATION_DM_TNC2_S2}</Text>
        <DebouncedTouchableOpacity role="link" hitSlop={{ top: 13, bottom: 13 }} onPress={openPrivacyPolicy}>
          <Text size={12} underline>
            {texts.LOAN_APPLICATION_DM_TNC2_S3}
          </Text>
        </DebouncedTouchableOpacity>
        <Text size={12}>{texts.LOAN_APPLICATION_DM_TNC2_S4}</Text>
      </FormSection>
    </FormContainer>
  )
}
