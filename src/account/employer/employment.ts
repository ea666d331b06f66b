import { formattedCompanyAddress } from '@/core/helpers/addresses'
import { checkShouldShowEmploymentDetail, formatAmount, formatPhone } from '@/core/helpers/formats'
import type { COMPANY_FORM } from '@/core/tables/formNames'
import type { FormValues } from '@/forms/formValues'
import { i18n } from '@/i18n/translator'
import type { CompanyInfo } from './employerReducers'

export type CompanyForm = FormValues[typeof COMPANY_FORM]

const joinInOneLine = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(' | ')

/** Returns the employment status in the app's language. */
export const translateEmploymentStatus = (status: string | undefined) =>
  status && i18n.t(`occupation:${status}` as 'occupation:retired')

export const formatIncome = (income: CompanyInfo['monthlyIncome']) => (income ? `HK$${formatAmount(income)}` : '')

/** Returns employment status, employer, job and income in one line. What is missing is left out. */
export function occupationInfoFormatter({
  employmentStatus,
  companyName,
  employmentDetail,
  monthlyIncome,
}: CompanyForm) {
  const { industry, occupation, position } = employmentDetail ?? {}
  return joinInOneLine(
    translateEmploymentStatus(employmentStatus),
    ...(checkShouldShowEmploymentDetail(employmentStatus) ? [companyName, industry, occupation, position] : []),
    formatIncome(monthlyIncome),
  )
}

/** Returns the office's phone number and address in one line. */
export const companyInfoFormatter = (company: CompanyForm) =>
  joinInOneLine(formatPhone(company.officeTel), formattedCompanyAddress(company, 'Room '))

/**
 * Returns the answers to send. Without an employer, the employer's fields are left out: the form hides them but keeps
 * their values.
 */
export const toCompanyInfo = ({ employmentStatus, monthlyIncome, ...employer }: CompanyForm): CompanyInfo => ({
  employmentStatus,
  monthlyIncome,
  ...(checkShouldShowEmploymentDetail(employmentStatus) && employer),
})

/** Returns the kind of document that proves the employment: `workProof` if the customer has an employer. */
export const getEmploymentProofType = (company: CompanyInfo | null) =>
  checkShouldShowEmploymentDetail(company?.employmentStatus) ? 'workProof' : 'otherDocument'
