import { formattedCompanyAddress } from '@/core/helpers/addresses'
import { checkShouldShowEmploymentDetail, formatAmount, formatPhone } from '@/core/helpers/formats'
import type { COMPANY_FORM } from '@/core/tables/formNames'
import type { FormValues } from '@/forms/formValues'
import { i18n } from '@/i18n/translator'
import type { CompanyInfo } from './employerReducers'

export type CompanyForm = FormValues[typeof COMPANY_FORM]

const inOneLine = (...parts: (string | null | undefined)[]) => parts.filter(Boolean).join(' | ')

/** "occupation:retired", and so on. */
export const translateStatus = (status: string | undefined) =>
  status && i18n.t(`occupation:${status}` as 'occupation:retired')

export const formatIncome = (income: CompanyInfo['monthlyIncome']) => (income ? `HK$${formatAmount(income)}` : '')

export function occupationInfoFormatter({
  employmentStatus,
  companyName,
  employmentDetail,
  monthlyIncome,
}: CompanyForm) {
  const { industry, occupation, position } = employmentDetail ?? {}
  return inOneLine(
    translateStatus(employmentStatus),
    ...(checkShouldShowEmploymentDetail(employmentStatus) ? [companyName, industry, occupation, position] : []),
    formatIncome(monthlyIncome),
  )
}

export const companyInfoFormatter = (company: CompanyForm) =>
  inOneLine(formatPhone(company.officeTel), formattedCompanyAddress(company, 'Room '))

/** What the customer saw and sent. The form still knows an employer whom a change of status has hidden. */
export const toCompanyInfo = ({ employmentStatus, monthlyIncome, ...employer }: CompanyForm): CompanyInfo => ({
  employmentStatus,
  monthlyIncome,
  ...(checkShouldShowEmploymentDetail(employmentStatus) && employer),
})

/** The kind of document that shows it. */
export const findProof = (company: CompanyInfo | null) =>
  checkShouldShowEmploymentDetail(company?.employmentStatus) ? 'workProof' : 'otherDocument'
