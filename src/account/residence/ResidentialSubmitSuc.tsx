import { useState } from 'react'
import { RequestConfirmation } from '@/account/changes/RequestConfirmation'
import { residentialSelector, residentialSubmitSelector, setZolvaResidentialInfo } from '@/account/zolvaSlice'
import SubmitAnimation from '@/assets/animations/SubmitAnimation.json'
import { PhoneIcon } from '@/assets/icons/PhoneIcon'
import { PinIcon } from '@/assets/icons/PinIcon'
import { formattedResidentialAddress } from '@/core/helpers/addresses'
import { formatPhone } from '@/core/helpers/formats'
import { store } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { useIcons } from '@/ui/dimensions'

/** Shows that the lender has received the new address or phone number. */
export function ResidentialSubmitSuc() {
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  // Read once: the customer may enter another address before this screen closes, and this one is cleared while it
  // closes.
  const [home] = useState(() => residentialSelector(store.getState()))
  const [receipt] = useState(() => residentialSubmitSelector(store.getState()))
  const address = formattedResidentialAddress(home).replace(/[, ]+$/, '')
  const type = home?.residenceType && t(`residential:${home.residenceType}` as 'residential:rented')
  return (
    <RequestConfirmation
      animation={SubmitAnimation}
      text={t('zolva:company_suc')}
      referenceLabel={t('zolva:company_request')}
      referenceNumber={receipt?.referenceNumber}
      rows={[
        { start: <PhoneIcon {...ICON_SIZE_M} />, value: formatPhone(home?.residentialPhoneNo) },
        { start: <PinIcon {...ICON_SIZE_M} />, value: [address, type].filter(Boolean).join(',\n') },
      ]}
      onLeave={() => {
        // The account area is mounted twice. A newer request from its other copy must stay in the store.
        if (residentialSelector(store.getState()) === home) store.dispatch(setZolvaResidentialInfo(null))
      }}
    />
  )
}
