import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react'
import { SearchIcon } from '@/assets/icons/SearchIcon'
import type { RouteName } from '@/core/tables/routes'
import { AddressSuggestion, type AddressResult } from '@/forms/address/AddressSuggestion'
import { useOuterForm } from '@/forms/Form'
import { SheetButton } from '@/forms/pickers/SheetButton'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useTexts } from '@/i18n/translator'
import { useIcons } from '@/ui/dimensions'
import type { AddressNames } from '@/shared/address/addressNames'

type AddressSearchProps = {
  names: AddressNames
  /** The step that asks. */
  screen: RouteName
  /** In place of the magnifying glass. */
  icon?: ReactNode
  /** The form has the address as far as it was found. The district comes next, or what is to be typed by hand. */
  onFound: (isManual: boolean) => void
  ref?: Ref<DropdownHandle>
}

/** Beside the building's field: finds the address by a part of it and fills the form. */
export function AddressSearch({ names, screen, icon, onFound, ref }: AddressSearchProps) {
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  const { setValue } = useOuterForm()
  const button = useRef<DropdownHandle>(null)
  useImperativeHandle(ref, () => button.current!)

  function finish(...[isManual, result]: AddressResult) {
    const found = isManual
      ? { estateOrGarden: result.trim(), blockOrTower: '', streetOrRoadNo: '', streetOrRoad: '', district: '' }
      : result
    button.current?.closePopUp()
    setValue(names.building, found.estateOrGarden)
    setValue(names.block, found.blockOrTower)
    setValue(names.streetNo, found.streetOrRoadNo)
    setValue(names.street, found.streetOrRoad)
    setValue(names.district, { districtValue: found.district })
    onFound(isManual)
  }
  return (
    <SheetButton
      ref={button}
      label={t('address.header')}
      icon={icon || <SearchIcon {...ICON_SIZE_M} />}
      CustomDropdownContent={AddressSuggestion}
      customDropdownParams={{ screen, onFinish: finish }}
    />
  )
}
