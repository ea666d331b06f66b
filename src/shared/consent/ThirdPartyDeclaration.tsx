import { Text as Words } from 'react-native'
import { termTextsSelector } from '@/core/content/terms'
import { useAppSelector } from '@/core/store'
import { FormSection } from '@/forms/kit/FormSection'
import { MarkupText, removeMarkup } from '@/i18n/MarkupText'
import { i18n, useTexts } from '@/i18n/translator'
import { LATO_EXTRA_BOLD } from '@/ui/fonts'
import { Text } from '@/ui/Text'
import { Consent } from './Consent'
import { TermsHeading } from './TermsHeading'

type DisclosureProps = {
  readonly?: boolean
  /** The third party that arranged the loan, if there is one. The first declaration then names it. */
  thirdPartyName?: string
}

/** Shows the declarations about a third party that may have arranged the loan. Each has a checkbox. */
export function ThirdPartyDeclaration({ readonly = false, thirdPartyName }: DisclosureProps) {
  const t = useTexts('loanInformation')
  const { LOAN_APPLICATION_TNC4_S1: noAgreement, LOAN_APPLICATION_TNC5_S1: noCharge } =
    useAppSelector(termTextsSelector)
  return (
    <FormSection>
      <TermsHeading title={t('third_party_consent_heading')} />
      <Text size={10} style={{ marginBottom: 6 }}>
        {t('third_party_consent_desc')}
      </Text>
      <Consent
        name="noRelationToThirdParty"
        readonly={readonly}
        {...(thirdPartyName ? getThirdPartyLabel(thirdPartyName) : { label: noAgreement })}
      />
      <Consent
        name="thirdPartyIsNotCharged"
        readonly={readonly}
        label={thirdPartyName ? t('third_party_agent_consent_checkbox_2') : noCharge}
      />
    </FormSection>
  )
}

const STATEMENT = 'loanInformation:third_party_agent_consent_checkbox_1'

/**
 * Returns the text of the checkbox for a loan that the third party `referralName` arranged. `label` is formatted,
 * `spoken` is plain text for screen readers.
 */
export const getThirdPartyLabel = (referralName: string) => ({
  label: (
    <MarkupText text={STATEMENT} values={{ referralName }}>
      <Words style={{ fontFamily: LATO_EXTRA_BOLD, textDecorationLine: 'underline' }} />
    </MarkupText>
  ),
  spoken: removeMarkup(i18n.t(STATEMENT, { referralName })),
})
