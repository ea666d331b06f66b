import { useState } from 'react'
import { RequestConfirmation } from '@/account/changes/RequestConfirmation'
import { companyInfoSelector, companySubmitSelector, getCompanySubmitSuccess } from '@/account/zolvaSlice'
import SubmitAnimation from '@/assets/animations/SubmitAnimation.json'
import { BuildingIcon } from '@/assets/icons/BuildingIcon'
import { IncomeIcon } from '@/assets/icons/IncomeIcon'
import { PersonIcon } from '@/assets/icons/PersonIcon'
import { PhoneIcon } from '@/assets/icons/PhoneIcon'
import { PinIcon } from '@/assets/icons/PinIcon'
import { WorkIcon } from '@/assets/icons/WorkIcon'
import { formattedCompanyInfo } from '@/core/helpers/addresses'
import { formatCompanyPhone } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { useIcons } from '@/ui/dimensions'
import { formatIncome, translateEmploymentStatus } from './employment'

/** Shows that the lender has received the new employment data. */
export function CompanySubmitSuc() {
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  // Read once: the customer may enter another employer before this screen closes, and the receipt is cleared while it
  // closes.
  const [receipt] = useState(() => companySubmitSelector(store.getState()))
  const [company] = useState(() => companyInfoSelector(store.getState()) ?? {})
  const { employmentDetail: job } = company
  const rows = [
    [PersonIcon, translateEmploymentStatus(company.employmentStatus)],
    [IncomeIcon, formatIncome(company.monthlyIncome)],
    [BuildingIcon, company.companyName],
    [WorkIcon, job && [job.industry, job.occupation, job.position].join('\n')],
    [PinIcon, withoutGaps(formattedCompanyInfo(company, 'en'))],
    [PhoneIcon, formatCompanyPhone(company.officeTel)],
  ] as const
  return (
    <RequestConfirmation
      animation={SubmitAnimation}
      text={t('zolva:company_suc')}
      referenceLabel={t('zolva:company_request')}
      referenceNumber={receipt?.referenceNumber}
      rows={rows.map(([Icon, value]) => ({ start: <Icon {...ICON_SIZE_M} />, value }))}
      onLeave={() => store.dispatch(getCompanySubmitSuccess({ referenceNumber: null }))}
    />
  )
}

/** Removes the trailing commas and the empty lines of an incomplete address. */
const withoutGaps = (address: string) =>
  address
    .split('\n')
    .map(line => line.replace(/[, ]+$/, ''))
    .filter(Boolean)
    .join('\n')
