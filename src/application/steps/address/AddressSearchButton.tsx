import { useImperativeHandle, useRef, type ReactNode, type Ref } from 'react'
import { SearchIcon } from '@/assets/icons/SearchIcon'
import type { RouteName } from '@/core/tables/routes'
import { AddressSuggestion, type AddressResult } from '@/forms/address/AddressSuggestion'
import { useFormContext } from '@/forms/Form'
import { SheetButton } from '@/forms/pickers/SheetButton'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useTexts } from '@/i18n/translator'
import { useIcons } from '@/ui/dimensions'
import type { AddressFieldNames } from '@/shared/address/addressFieldNames'

type AddressSearchProps = {
  /** The form fields for the parts of the address. */
  names: AddressFieldNames
  /** The step that contains the button. */
  screen: RouteName
  /** Replaces the magnifying glass. */
  icon?: ReactNode
  /**
   * Called once the fields are filled in. `isManual`: the applicant wants to type the address, so only the building may
   * be filled in.
   */
  onFound: (isManual: boolean) => void
  ref?: Ref<DropdownHandle>
}

/** Shows the button that searches for an address, and fills it into the surrounding form. */
export function AddressSearchButton({ names, screen, icon, onFound, ref }: AddressSearchProps) {
  const t = useTexts()
  const { ICON_SIZE_M } = useIcons()
  const { setValue } = useFormContext()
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
