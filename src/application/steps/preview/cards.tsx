/*
 * Renders the answers of the stored forms as cards for the preview. Each card reads its form
 * through `useFormAnswers`, turns stored codes into texts or formats amounts and addresses where
 * needed, and passes the results to `AnswerField`. The cards only read: changes happen on the edit
 * screens and arrive through the stores. Login, language and the iAM Smart profile affect some
 * cards, by choosing the form, the text or the mark.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { getProfileFieldNames } from '@/application/iamSmart/profileFields'
import { useIamSmartProfile } from '@/application/iamSmart/useIamSmartProfile'
import { promoCodeSelector, validPromoCodeSelector } from '@/application/idvSlice'
import { formattedCompanyAddress, formattedResidentialAddress, jobFormatter } from '@/core/helpers/addresses'
import { checkShouldShowEmploymentDetail, formatAmount, toBreakableEmail } from '@/core/helpers/formats'
import { useAppSelector } from '@/core/store'
import * as forms from '@/core/tables/formNames'
import { useFormState } from '@/forms/formStore'
import type { FormId, FormValues } from '@/forms/formValues'
import { textKey, useLanguage, useTexts } from '@/i18n/translator'
import { Card } from '@/application/card/Card'
import { COLORS } from '@/ui/colors'
import { Text } from '@/ui/Text'
import { AnswerField, AnswerRow } from './AnswerField'

/**
 * One shared object, so a form without answers gives the same reference on every render. It serves
 * all forms and must never be changed.
 */
const NOTHING = {}
/** Returns the stored answers of a form, or an empty record if it has none. */
export const useFormAnswers = <Id extends FormId>(form: Id) =>
  (useFormState(form)?.values ?? NOTHING) as Partial<FormValues[Id]>

/** An amount that was left out is 0. */
const dollars = (amount: number | string = 0) => `HK$ ${formatAmount(amount)}`

/**
 * Returns a function that translates the stored code of an answer: `toLabel('common', 'married')`. Its first argument
 * is the table of texts that has the code.
 */
export function useChoiceLabels() {
  // Has no namespace of its own, because each call names one: 'common' and 'married' look up
  // `common:married`. A missing or empty code is returned as it is, which avoids a lookup of
  // `common:undefined`.
  const t = useTexts()
  return (namespace: 'common' | 'occupation' | 'residential' | 'declaration', code?: string) =>
    code && t(textKey(`${namespace}:${code}`))
}

/**
 * Optional, because the sections of the preview render their cards without it.
 * `ExistingInfoUpdate` passes it to set the bottom padding.
 */
type CardProps = { cardStyle?: StyleProp<ViewStyle> }

/** Shows the friend's referral code. */
export function MGM() {
  const t = useTexts('mgm')
  const { referralCode } = useFormAnswers(forms.MGM_FORM)
  return (
    <Card>
      <AnswerRow>
        <AnswerField label={t('friends_code')} value={referralCode} />
      </AnswerRow>
    </Card>
  )
}

/** Shows the mobile number and the e-mail address. */
export function Contact() {
  const t = useTexts('mobileVerification')
  // The login decides which form holds the contact details. Only the argument of the hook varies,
  // so the hook itself still runs on every render.
  const isAccountHolder = useAppSelector(isApplicantLoggedInSelector)
  const { mobilePhoneNo, emailAddress } = useFormAnswers(
    isAccountHolder ? forms.ZOLVA_CONTACT_FORM : forms.CONTACT_FORM,
  )
  return (
    <Card>
      <AnswerRow>
        <AnswerField label={t('form_mobile_label')} value={mobilePhoneNo} />
      </AnswerRow>
      <AnswerRow>
        <AnswerField label={t('form_email_label')} value={toBreakableEmail(emailAddress)} />
      </AnswerRow>
    </Card>
  )
}

/** Shows the loan amount and the number of months. */
export function Loan() {
  const t = useTexts('preview')
  const { loanAmount, repayTenor, othersTenor } = useFormAnswers(forms.LOAN_FORM)
  // The typed number counts only while 'other' is chosen. With 'other' and '48' the card shows 48
  // months; with '24' and a leftover '48' it shows 24. Without a number the unit is left out as
  // well.
  const months = repayTenor === 'other' ? othersTenor : repayTenor
  return (
    <Card>
      <AnswerRow>
        <AnswerField label={t('loan_amount_required')} value={dollars(loanAmount)} />
        <AnswerField label={t('repayment_terms')} value={months && `${months} ${t('loanRequest:month_unit')}`} />
      </AnswerRow>
    </Card>
  )
}

/** Shows the marital status and the nationality. */
export function Personal() {
  const t = useTexts()
  const toLabel = useChoiceLabels()
  const language = useLanguage()
  const { mark } = useIamSmartProfile()
  // The nationality is stored with its names in both languages, so it is picked by language here
  // rather than translated by `toLabel`.
  const { maritalStatus, nationality } = useFormAnswers(forms.PERSONAL_FORM)
  return (
    <Card>
      <AnswerRow>
        <AnswerField
          label={t('swa:marital_status')}
          value={toLabel('common', maritalStatus)}
          mark={mark('maritalStatus')}
        />
        <AnswerField
          label={t('personalInfo:form_nationality_label')}
          value={language === 'tc' ? nationality?.nameTc : nationality?.nameEn}
        />
      </AnswerRow>
    </Card>
  )
}

/** Shows the marital status that an existing customer has changed. */
export function Marital({ cardStyle }: CardProps) {
  const t = useTexts('swa')
  const toLabel = useChoiceLabels()
  // The update has a form of its own, apart from the `PERSONAL_FORM` that `Personal` reads.
  const { maritalStatus } = useFormAnswers(forms.MARITAL_FORM)
  return (
    <Card contentViewStyle={cardStyle}>
      <AnswerRow>
        <AnswerField label={t('marital_status')} value={toLabel('common', maritalStatus)} />
      </AnswerRow>
    </Card>
  )
}

/** Shows the promotion code and what it offers. Shows nothing if the lender has no promotions. */
export function Promotions() {
  const t = useTexts('promotions')
  const language = useLanguage()
  const isOnOffer = useAppSelector(promoCodeSelector)
  // The description needs both a code in the form and a valid result. A result that is still in
  // the store after the code was emptied is therefore not shown.
  const result = useAppSelector(validPromoCodeSelector)
  const { promoCode } = useFormAnswers(forms.PROMO_FORM)
  // Must stay below the hooks: returning earlier would change how many of them run between
  // renders, which React does not allow.
  if (!isOnOffer) return null
  return (
    <Card>
      <AnswerRow>
        <AnswerField label={t('form_promo_label')} value={promoCode} />
      </AnswerRow>
      {!!promoCode && result && result.resultStatus === 'valid' && (
        <Text color={COLORS.secondary}>
          {language === 'tc' ? result.campaignDescriptionCN : result.campaignDescription}
        </Text>
      )}
    </Card>
  )
}

/** Shows the monthly expenses. */
export function Expense() {
  const t = useTexts('preview')
  // A missing amount reads "HK$ 0" through the default of `dollars`. The default replaces only
  // undefined; an empty string would go to `formatAmount` unchanged.
  const { repaymentExpenses, essentialLiving } = useFormAnswers(forms.EXPENSE_FORM)
  return (
    <Card>
      <AnswerRow>
        <AnswerField label={t('other_loan_repayments')} value={dollars(repaymentExpenses)} />
        <AnswerField label={t('essential_living_expense')} value={dollars(essentialLiving)} />
      </AnswerRow>
    </Card>
  )
}

/**
 * The parts of the address that have a flag for changes in the profile. The address is shown as
 * one value with one mark, so a change to any of these parts removes the mark.
 */
const ADDRESS_FIELDS = [
  'residentialEstateName',
  'residentialArea',
  'residentialFloor',
  'residentialRoom',
  'residentialBlock',
  'residentialStreet',
  'residentialStreetNo',
  'residentialDistrict',
] as const

/** Shows the home address. Until the application has one, this is the address from the working copy. */
export function Residential({ cardStyle }: CardProps) {
  const t = useTexts('residential')
  const toLabel = useChoiceLabels()
  const { profile, mark } = useIamSmartProfile()
  const chosen = useFormAnswers(forms.RESIDENTIAL_FORM)
  const workingCopy = useFormAnswers(forms.RESIDENTIAL_FORM_TEMP)
  // One form is taken as a whole; the two are never merged. A single key in the saved form is
  // enough to ignore the working copy: floor '9' saved and '8' in the copy give "9/F".
  const home = Object.keys(chosen).length ? chosen : workingCopy
  // Without a profile no flag is found, and the decision is left to `mark`. The icon then needs
  // both the district and the area to be marked, and the one shown is that of the area.
  const isChanged = ADDRESS_FIELDS.some(field => profile?.[getProfileFieldNames(field).flag])
  return (
    <Card contentViewStyle={cardStyle}>
      <AnswerRow>
        <AnswerField
          label={t('preview:residential_address')}
          value={formattedResidentialAddress(home).toUpperCase()}
          mark={!isChanged && mark('residentialDistrict') && mark('residentialArea')}
        />
      </AnswerRow>
      <AnswerRow>
        <AnswerField label={t('form_residence_type_label')} value={toLabel('residential', home.residenceType)} />
        <AnswerField
          label={t('form_phone_no_label')}
          value={home.residentialPhoneNo}
          mark={mark('residentialPhoneNo')}
        />
      </AnswerRow>
    </Card>
  )
}

/** Shows the occupation and, if there is one, the employer. */
export function Employment({ cardStyle }: CardProps) {
  const t = useTexts('employmentInfo')
  const toLabel = useChoiceLabels()
  const { mark } = useIamSmartProfile()
  const { employmentStatus, monthlyIncome, employmentDetail } = useFormAnswers(forms.OCCUPATION_FORM)
  // Read even when the employer is not shown, since hooks cannot depend on a condition. The form
  // may still hold an old employer: for 'retired', `checkShouldShowEmploymentDetail` keeps that
  // name off the card, leaving just the status and the income.
  const company = useFormAnswers(forms.EMPLOYMENT_FORM)
  return (
    <Card contentViewStyle={cardStyle}>
      <AnswerRow>
        <AnswerField label={t('occupation:employment_status')} value={toLabel('occupation', employmentStatus)} />
        <AnswerField label={t('occupation:monthly_income')} value={dollars(monthlyIncome)} />
      </AnswerRow>
      {checkShouldShowEmploymentDetail(employmentStatus) && (
        <>
          <AnswerRow>
            <AnswerField label={t('occupation:industry_occupation_position')} value={jobFormatter(employmentDetail)} />
          </AnswerRow>
          <AnswerRow>
            <AnswerField label={t('form_office_name_label')} value={company.companyName} />
          </AnswerRow>
          <AnswerRow>
            <AnswerField label={t('form_office_tel_label')} value={company.officeTel} mark={mark('officeTel')} />
          </AnswerRow>
          <AnswerRow>
            <AnswerField label={t('preview:company_address')} value={formattedCompanyAddress(company).toUpperCase()} />
          </AnswerRow>
        </>
      )}
    </Card>
  )
}
