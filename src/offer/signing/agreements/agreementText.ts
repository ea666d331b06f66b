import { replaceVariable } from '@/core/helpers/formats'
import { getLoanPrefixGroup } from '@/core/helpers/loanTypes'
import type { RecordedAgreement } from '@/offer/signing/agreementProgress'
import type { LoanConfirmationDetail } from '@/offer/signing/types'

const isInCampaign = ({ campaignType, interestFreeCampaignArr }: LoanConfirmationDetail) =>
  !!campaignType && !!interestFreeCampaignArr?.split('|').includes(campaignType)

/**
 * Returns the key of an agreement's text in the lender's content. The key depends on the kind of loan, on the loan's
 * campaign, and on whether a third party has arranged the loan. `isSTL` is true for a loan that was applied for online,
 * false for a branch loan.
 */
export function getAgreementTextKey(name: RecordedAgreement, loan: LoanConfirmationDetail, isSTL: boolean) {
  const group = getLoanPrefixGroup(loan.loanACno)
  const isOfThirdParty = !!loan.thirdReferralName
  if (name === 'declaration') {
    if (!isSTL && group === 'C') return 'ADDITIONAL_LICENSING_FOR_NO_SHOW_LOAN'
    if (group === 'D') return isOfThirdParty ? 'DECLARATION_REVOLV_LOAN_3RD' : 'DECLARATION_REVOLV_LOAN'
    return isOfThirdParty ? 'ONLINE_CONFIRM_ADDITIONAL_LICENSING_3RD_PARTY' : 'ONLINE_CONFIRM_ADDITIONAL_LICENSING'
  }
  if (!isSTL && group === 'C') return 'LOAN_AGREEMENT_FOR_NO_SHOW_LOAN'
  if (isInCampaign(loan)) return group === 'D' ? 'LOAN_CONFIRM_REVOV_AGREE' : 'ONLINE_CONFIRM_LOAN_AGREEMENT_P2'
  if (group === 'D') return isOfThirdParty ? 'LOAN_CONFIRM_REVOV_AGREE_3RD' : 'LOAN_CONFIRM_REVOV_AGREE'
  return isOfThirdParty ? 'ONLINE_CONFIRM_LOAN_AGREEMENT_3RD_PARTY' : 'ONLINE_CONFIRM_LOAN_AGREEMENT_P1'
}

const ESCAPED: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
/** Escapes texts such as names, which people have typed, so that they can't become markup. */
const escapeHtml = (value: unknown) =>
  typeof value === 'string' ? value.replace(/[&<>"]/g, sign => ESCAPED[sign] ?? sign) : value

/**
 * Replaces the placeholders in the lender's HTML, such as `{{borrowerName}}`, by the loan's data, which is escaped. A
 * placeholder stays if `loan` has no field of that name.
 */
export const fillTemplate = (html: string | null | undefined, loan: LoanConfirmationDetail) =>
  replaceVariable(html, Object.fromEntries(Object.entries(loan).map(([field, value]) => [field, escapeHtml(value)])))
