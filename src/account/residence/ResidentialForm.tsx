import { useState } from 'react'
import { CollapsibleFormSection } from '@/account/changes/CollapsibleFormSection'
import { PhoneIcon } from '@/assets/icons/PhoneIcon'
import { PinIcon } from '@/assets/icons/PinIcon'
import { formattedResidentialAddress } from '@/core/helpers/addresses'
import { formattedResidentialPhone } from '@/core/helpers/formats'
import { ZolvaResidentialFormDropDown } from '@/core/tables/choices'
import type { ZOLVARESIDENTIAL_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { MobileInput } from '@/forms/inputs/MobileInput'
import { Separator } from '@/forms/kit/Separator'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useTexts } from '@/i18n/translator'
import { dismissKeyboard } from '@/platform/keyboard'
import { useIcons } from '@/ui/dimensions'
import { ZolvaResidentialAddressForm } from './ZolvaResidentialAddressForm'

const PHONE_LENGTH = 8

type ResidentialFormProps = { addressFormShow: boolean; setAddressFormShow: (isShown: boolean) => void }

/** Shows the fields of `ZolvaResidential`: phone number and address. */
export function ResidentialForm({ addressFormShow, setAddressFormShow }: ResidentialFormProps) {
  const t = useTexts('zolvaResidential')
  const { ICON_SIZE_M } = useIcons()
  const [isPhoneOpen, setPhoneOpen] = useState(true)
  const { getValues, getErrors } = useFormContext<FormValues[typeof ZOLVARESIDENTIAL_FORM]>()
  return (
    <>
      <CollapsibleFormSection
        icon={<PhoneIcon {...ICON_SIZE_M} />}
        title={t('zolvaResidential_phone')}
        isOpen={isPhoneOpen}
        setOpen={setPhoneOpen}
        fieldNames={['residentialPhoneNo']}
        summarize={() => formattedResidentialPhone(getValues(), getErrors())}
      >
        <MobileInput
          name="residentialPhoneNo"
          aria-label={t('zolvaResidential_phone')}
          onChangeText={digits => digits.length >= PHONE_LENGTH && dismissKeyboard()}
        />
      </CollapsibleFormSection>
      <Separator vert={16} />
      <CollapsibleFormSection
        icon={<PinIcon {...ICON_SIZE_M} />}
        title={t('zolvaResidential_address')}
        isOpen={addressFormShow}
        setOpen={setAddressFormShow}
        summarize={() => formattedResidentialAddress(getValues())}
      >
        <ZolvaResidentialAddressForm />
        <FormDropdown
          name="residenceType"
          label={t('zolvaResidential_residence_type')}
          data={ZolvaResidentialFormDropDown}
        />
      </CollapsibleFormSection>
      <Separator vert={16} />
    </>
  )
}
