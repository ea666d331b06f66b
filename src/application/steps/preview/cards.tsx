import type { StyleProp, ViewStyle } from 'react-native'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { inProfile } from '@/application/iamSmart/profileFields'
import { useIamSmart } from '@/application/iamSmart/useIamSmart'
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
import { Value, Values } from './Value'

const NOTHING = {}
/** Returns the stored values of a form. Without any it returns an empty record. */
export const useAnswers = <Id extends FormId>(form: Id) =>
  (useFormState(form)?.values ?? NOTHING) as Partial<FormValues[Id]>

/** An amount that was left out is 0. */
const dollars = (amount: number | string = 0) => `HK$ ${formatAmount(amount)}`

/**
 * Returns a function that translates the code of a choice, such as "married". `table` is the namespace of the
 * translations.
 */
export function useChoices() {
  const t = useTexts()
  return (table: 'common' | 'occupation' | 'residential' | 'declaration', code?: string) =>
    code && t(textKey(`${table}:${code}`))
}

type CardProps = { cardStyle?: StyleProp<ViewStyle> }

/** Shows the friend's referral code. */
export function MGM() {
  const t = useTexts('mgm')
  const { referralCode } = useAnswers(forms.MGM_FORM)
  return (
    <Card>
      <Values>
        <Value label={t('friends_code')} value={referralCode} />
      </Values>
    </Card>
  )
}

/** Shows the mobile number and the e-mail address. */
export function Contact() {
  const t = useTexts('mobileVerification')
  const isAccountHolder = useAppSelector(isAccountHolderSelector)
  const { mobilePhoneNo, emailAddress } = useAnswers(isAccountHolder ? forms.ZOLVA_CONTACT_FORM : forms.CONTACT_FORM)
  return (
    <Card>
      <Values>
        <Value label={t('form_mobile_label')} value={mobilePhoneNo} />
      </Values>
      <Values>
        <Value label={t('form_email_label')} value={toBreakableEmail(emailAddress)} />
      </Values>
    </Card>
  )
}

/** Shows the loan amount and the number of months. */
export function Loan() {
  const t = useTexts('preview')
  const { loanAmount, repayTenor, othersTenor } = useAnswers(forms.LOAN_FORM)
  const months = repayTenor === 'other' ? othersTenor : repayTenor
  return (
    <Card>
      <Values>
        <Value label={t('loan_amount_required')} value={dollars(loanAmount)} />
        <Value label={t('repayment_terms')} value={months && `${months} ${t('loanRequest:month_unit')}`} />
      </Values>
    </Card>
  )
}

/** Shows the marital status and the nationality. */
export function Personal() {
  const t = useTexts()
  const toLabel = useChoices()
  const language = useLanguage()
  const { mark } = useIamSmart()
  const { maritalStatus, nationality } = useAnswers(forms.PERSONAL_FORM)
  return (
    <Card>
      <Values>
        <Value label={t('swa:marital_status')} value={toLabel('common', maritalStatus)} mark={mark('maritalStatus')} />
        <Value
          label={t('personalInfo:form_nationality_label')}
          value={language === 'tc' ? nationality?.nameTc : nationality?.nameEn}
        />
      </Values>
    </Card>
  )
}

/** Shows the marital status that an existing customer has changed. */
export function Marital({ cardStyle }: CardProps) {
  const t = useTexts('swa')
  const toLabel = useChoices()
  const { maritalStatus } = useAnswers(forms.MARITAL_FORM)
  return (
    <Card contentViewStyle={cardStyle}>
      <Values>
        <Value label={t('marital_status')} value={toLabel('common', maritalStatus)} />
      </Values>
    </Card>
  )
}

/** Shows the promotion code and what it offers. Shows nothing if the lender has no promotions. */
export function Promotions() {
  const t = useTexts('promotions')
  const language = useLanguage()
  const isOnOffer = useAppSelector(promoCodeSelector)
  const result = useAppSelector(validPromoCodeSelector)
  const { promoCode } = useAnswers(forms.PROMO_FORM)
  if (!isOnOffer) return null
  return (
    <Card>
      <Values>
        <Value label={t('form_promo_label')} value={promoCode} />
      </Values>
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
  const { repaymentExpenses, essentialLiving } = useAnswers(forms.EXPENSE_FORM)
  return (
    <Card>
      <Values>
        <Value label={t('other_loan_repayments')} value={dollars(repaymentExpenses)} />
        <Value label={t('essential_living_expense')} value={dollars(essentialLiving)} />
      </Values>
    </Card>
  )
}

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
  const toLabel = useChoices()
  const { profile, mark } = useIamSmart()
  const chosen = useAnswers(forms.RESIDENTIAL_FORM)
  const workingCopy = useAnswers(forms.RESIDENTIAL_FORM_TEMP)
  const home = Object.keys(chosen).length ? chosen : workingCopy
  const isChanged = ADDRESS_FIELDS.some(field => profile?.[inProfile(field).flag])
  return (
    <Card contentViewStyle={cardStyle}>
      <Values>
        <Value
          label={t('preview:residential_address')}
          value={formattedResidentialAddress(home).toUpperCase()}
          mark={!isChanged && mark('residentialDistrict') && mark('residentialArea')}
        />
      </Values>
      <Values>
        <Value label={t('form_residence_type_label')} value={toLabel('residential', home.residenceType)} />
        <Value label={t('form_phone_no_label')} value={home.residentialPhoneNo} mark={mark('residentialPhoneNo')} />
      </Values>
    </Card>
  )
}

/** Shows the occupation and, if there is one, the employer. */
export function Employment({ cardStyle }: CardProps) {
  const t = useTexts('employmentInfo')
  const toLabel = useChoices()
  const { mark } = useIamSmart()
  const { employmentStatus, monthlyIncome, employmentDetail } = useAnswers(forms.OCCUPATION_FORM)
  const company = useAnswers(forms.EMPLOYMENT_FORM)
  return (
    <Card contentViewStyle={cardStyle}>
      <Values>
        <Value label={t('occupation:employment_status')} value={toLabel('occupation', employmentStatus)} />
        <Value label={t('occupation:monthly_income')} value={dollars(monthlyIncome)} />
      </Values>
      {checkShouldShowEmploymentDetail(employmentStatus) && (
        <>
          <Values>
            <Value label={t('occupation:industry_occupation_position')} value={jobFormatter(employmentDetail)} />
          </Values>
          <Values>
            <Value label={t('form_office_name_label')} value={company.companyName} />
          </Values>
          <Values>
            <Value label={t('form_office_tel_label')} value={company.officeTel} mark={mark('officeTel')} />
          </Values>
          <Values>
            <Value label={t('preview:company_address')} value={formattedCompanyAddress(company).toUpperCase()} />
          </Values>
        </>
      )}
    </Card>
  )
}
