import { useRef, type ReactNode, type Ref, useImperativeHandle } from 'react'
import { getDistrictNameByLang, setDistrictAndArea, type DistrictAndArea } from '@/core/helpers/addresses'
import { districtListSelector } from '@/core/reference/districtSlice'
import { store } from '@/core/store'
import { useOuterForm } from '@/forms/Form'
import { DistrictSheet } from '@/forms/pickers/DistrictSheet'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useValue } from '@/forms/useForm'
import { useLanguage, type LanguageCode } from '@/i18n/translator'
import type { AddressNames } from './addressNames'

type DistrictFieldProps = {
  name: AddressNames['district']
  label: string
  /** Beside the field: iAM Smart's mark. */
  icon?: ReactNode
  /** The form has the district; the next field may take the focus. */
  onChosen?: (chosen: DistrictAndArea) => void
  ref?: Ref<DropdownHandle>
}

/** An address that was searched for knows its large area before its district. */
function districtText({ district, area, districtValue }: DistrictAndArea = {}, language: LanguageCode) {
  return [district || getDistrictNameByLang(language, districtValue), area].filter(Boolean).join(', ')
}

/** Chooses the district of an address. */
export function DistrictField({ name, label, icon, onChosen, ref }: DistrictFieldProps) {
  const language = useLanguage()
  const form = useOuterForm()
  const chosen = useValue(form, name) as DistrictAndArea | undefined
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
