import { formattedCompanyAddress } from '@/core/helpers/addresses'
import { checkShouldShowEmploymentDetail, formatAmount, formatPhone } from '@/core/helpers/formats'
import type { COMPANY_FORM } from '@/core/tables/formNames'
import type { FormValues } from '@/forms/formValues'
import { i18n } from '@/i18n/translator'
import type { CompanyInfo } from './employerReducers'

export type CompanyForm = FormValues[typeof COMPANY_FORM]

const joinInOneLine = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(' | ')

/**
 * Translates an employment status, such as `retired`, into the app's language. Returns an empty or missing status
 * unchanged.
 */
export const translateEmploymentStatus = (status: string | undefined) =>
  status && i18n.t(`occupation:${status}` as 'occupation:retired')

/** Returns the income with its currency, such as "HK$20,000". Returns an empty text without an income. */
export const formatIncome = (income: CompanyInfo['monthlyIncome']) => (income ? `HK$${formatAmount(income)}` : '')

/**
 * Returns employment status, company, industry, occupation, position and income in one line, separated by "|". Missing
 * parts are left out. If the customer is neither employed nor self-employed, only status and income are shown.
 */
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

/**
 * Returns the phone number and the address of the customer's office in one line, such as "+852 2123 4567 | Room 12,
 * 3/F, 25 Harbour Road, …". Missing parts are left out.
 */
export const companyInfoFormatter = (company: CompanyForm) =>
  joinInOneLine(formatPhone(company.officeTel), formattedCompanyAddress(company, 'Room '))

/**
 * Returns the employment data to send to the lender: only status and income if the customer is neither employed nor
 * self-employed, or else all fields.
 */
export const toCompanyInfo = ({ employmentStatus, monthlyIncome, ...employer }: CompanyForm): CompanyInfo => ({
  employmentStatus,
  monthlyIncome,
  // The form hides these fields but may keep their values.
  ...(checkShouldShowEmploymentDetail(employmentStatus) && employer),
})

/**
 * Returns the kind of document that proves the employment: `workProof` if the customer is employed or self-employed,
 * `otherDocument` if not.
 */
export const getEmploymentProofType = (company: CompanyInfo | null) =>
  checkShouldShowEmploymentDetail(company?.employmentStatus) ? 'workProof' : 'otherDocument'
