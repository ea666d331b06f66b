import { Text } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'
import { MarkupText, removeMarkup } from '@/i18n/MarkupText'
import { useTexts } from '@/i18n/translator'
import { getPressableTextProps } from '@/ui/text/getPressableTextProps'
import { Consent } from '@/shared/consent/Consent'
import { CONSENT_LINK_HANDLERS } from '@/shared/consent/consentLinks'
import { TermsHeading } from '@/shared/consent/TermsHeading'

/**
 * Shows the consent to the personal data statement, with links to the documents that it names. `readonly`: it can't be
 * changed.
 */
export function PrivacyPolicy({ readonly = false }: { readonly?: boolean }) {
  const t = useTexts('mobileVerification')
  const { LOAN_APPLICATION_TNC1_H1: title } = useAppSelector(termTextsSelector)
  return (
    <>
      <TermsHeading title={title} />
      <Consent
        name="isAgreeTerms"
        hasLinks
        readonly={readonly}
        spoken={removeMarkup(t('form_personal_data_checkbox'))}
        label={
          <MarkupText text="mobileVerification:form_personal_data_checkbox">
            {CONSENT_LINK_HANDLERS.map((open, index) => (
              <Text key={index} style={UNDERLINED} {...getPressableTextProps('link', open)} />
            ))}
          </MarkupText>
        }
      />
    </>
  )
}

/** Without size and colour, so that a link takes both from the text around it, also when that shows an error. */
const UNDERLINED = { textDecorationLine: 'underline' } as const
