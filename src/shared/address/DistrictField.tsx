import { useRef, type ReactNode, type Ref, useImperativeHandle } from 'react'
import { getDistrictNameByLang, setDistrictAndArea, type DistrictAndArea } from '@/core/helpers/addresses'
import { districtListSelector } from '@/core/reference/districtSlice'
import { store } from '@/core/store'
import { useFormContext } from '@/forms/Form'
import { DistrictSheet } from '@/forms/pickers/DistrictSheet'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useFieldValue } from '@/forms/useForm'
import { useLanguage, type LanguageCode } from '@/i18n/translator'
import type { AddressFieldNames } from './addressFieldNames'

type DistrictFieldProps = {
  name: AddressFieldNames['district']
  label: string
  /** Shown beside the field, such as the logo of iAM Smart for a value that came from there. */
  icon?: ReactNode
  /** Called after the form has stored the chosen district. */
  onChosen?: (chosen: DistrictAndArea) => void
  ref?: Ref<DropdownHandle>
}

/**
 * Returns the text of the field: the large area, then the district in it. An address that was found by search has only
 * the code of its large area.
 */
function districtText({ district, area, districtValue }: DistrictAndArea = {}, language: LanguageCode) {
  return [district || getDistrictNameByLang(language, districtValue), area].filter(Boolean).join(', ')
}

/** Shows a field that opens a sheet to choose the district of an address. */
export function DistrictField({ name, label, icon, onChosen, ref }: DistrictFieldProps) {
  const language = useLanguage()
  const form = useFormContext()
  const chosen = useFieldValue(form, name) as DistrictAndArea | undefined
  const dropdown = useRef<DropdownHandle>(null)
  useImperativeHandle(ref, () => dropdown.current!)
  return (
    <FormDropdown
      ref={dropdown}
      name={name}
      label={label}
      icon={icon}
      displayValue={districtText(chosen, language)}
      CustomDropdownContent={DistrictSheet}
      customDropdownParams={{
        districtValue: chosen?.districtValue,
        areaValue: chosen?.areaValue,
        onFinish(district) {
          dropdown.current?.closePopUp()
          setDistrictAndArea(district, districtListSelector(store.getState()), name, form.setValue)
          onChosen?.(form.getValue(name) as DistrictAndArea)
        },
      }}
    />
  )
}
