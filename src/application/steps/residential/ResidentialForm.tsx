import { useEffect, useRef, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { updateIAMSmartFormInfo } from '@/application/iamSmart/iAMSmartSlice'
import { IamSmartIcon, useIamSmartProfile } from '@/application/iamSmart/useIamSmartProfile'
import { formattedResidentialAddress } from '@/core/helpers/addresses'
import { store } from '@/core/store'
import { residenceTypeDropDown } from '@/core/tables/choices'
import type { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import type { FieldName } from '@/forms/fieldNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useTexts } from '@/i18n/translator'
import { runAfterInteractions } from '@/platform/interactions'
import { dismissKeyboard } from '@/platform/keyboard'
import { HOME_ADDRESS_FIELDS } from '@/shared/address/addressFieldNames'
import { AddressPreview } from '@/application/steps/address/AddressPreview'
import { AddressSearchButton } from '@/application/steps/address/AddressSearchButton'
import { DistrictField } from '@/shared/address/DistrictField'
import { StreetNoField } from '@/shared/address/StreetNoField'
import { getHomeFromIamSmart, isOtherDistrict, getInitialField } from './homePrefill'

type Home = FormValues[typeof RESIDENTIAL_FORM]

const PHONE_LENGTH = 8

/** After an address search, no part of the address is from iAM Smart any more. */
const ALL_CHANGED = {
  isResidentialBlockChanged: true,
  isResidentialStreetNoChanged: true,
  isResidentialStreetChanged: true,
  isResidentialEstateNameChanged: true,
  isResidentialFloorChanged: true,
  isResidentialRoomChanged: true,
}

/** Shows the fields for the home address and the home phone number. `isEdit`: no field gets the focus at the start. */
export function ResidentialForm({ isEdit = false }: { isEdit?: boolean }) {
  const t = useTexts('residential')
  const { goToField, getValue, setValue } = useFormContext<Home>()
  const { profile, mark, fieldProps } = useIamSmartProfile()
  const search = usePrefillAndFocus(isEdit)
  const englishProps = { engNumber: true, hyphens: true, autoCapitalize: 'words' } as const
  // The keyboard has letters too, for a number like 12A or the ground floor.
  const numberProps = { ...englishProps, keyboardType: 'numbers-and-punctuation' } as const
  const isRegionKnown = !!profile?.residentialDistrict && !profile.isResidentialAreaChanged

  return (
    <FormSection style={{ paddingBottom: 30 }}>
      <FormHeading text={t('form_header')} />
      <FormInput
        name="estateOrGarden"
        label={t('form_estate_label')}
        multiline
        {...fieldProps('estateOrGarden')}
        // The icon of iAM Smart replaces the magnifying glass.
        iAMSmartComponent={undefined}
        rightComponent={
          <AddressSearchButton
            ref={search}
            names={HOME_ADDRESS_FIELDS}
            screen={ROUTES.Residential}
            icon={mark('estateOrGarden')}
            onFound={isManual => {
              setValue('flatOrRoom', '')
              setValue('floor', '')
              if (profile) store.dispatch(updateIAMSmartFormInfo(ALL_CHANGED))
              goToField(isManual ? 'estateOrGarden' : 'districtAndArea')
            }}
          />
        }
      />
      <FormInput
        name="blockOrTower"
        label={t('form_block_label')}
        multiline
        {...englishProps}
        {...fieldProps('blockOrTower')}
      />
      <View style={{ flexDirection: 'row' }}>
        <StreetNoField
          name="streetOrRoadNo"
          label={t('form_street_no_label')}
          containerStyle={{ flex: 35 }}
          {...numberProps}
          {...fieldProps('streetOrRoadNo')}
        />
        <FormInput
          right
          name="streetOrRoad"
          label={t('form_street_name_label')}
          maxLength={40}
          containerStyle={{ flex: 65 }}
          {...englishProps}
          {...fieldProps('streetOrRoad')}
        />
      </View>
      <DistrictField
        name="districtAndArea"
        label={t('form_district_label')}
        icon={isRegionKnown && <IamSmartIcon />}
        onChosen={chosen => {
          if (profile && isOtherDistrict(profile, chosen)) {
            store.dispatch(updateIAMSmartFormInfo({ isResidentialAreaChanged: true }))
          }
          const isRoomKnown = !!(profile?.residentialRoom && profile.residentialFloor)
          goToField(isRoomKnown && !getValue('residenceType') ? 'residenceType' : 'flatOrRoom')
        }}
      />
      <View style={{ flexDirection: 'row' }}>
        <FormInput
          left
          name="flatOrRoom"
          label={t('form_room_label')}
          maxLength={4}
          {...englishProps}
          {...fieldProps('flatOrRoom')}
        />
        <FormInput
          right
          name="floor"
          label={t('form_floor_label')}
          maxLength={3}
          {...numberProps}
          {...fieldProps('floor')}
        />
      </View>
      <View style={{ flexDirection: 'row' }}>
        <FormDropdown
          left
          name="residenceType"
          label={t('form_residence_type_label')}
          data={residenceTypeDropDown}
          onPressSingleItem={() => goToField('residentialPhoneNo')}
        />
        <FormInput
          right
          name="residentialPhoneNo"
          label={t('form_phone_no_label')}
          keyboardType="number-pad"
          digitsOnly
          isPhone
          maxLength={PHONE_LENGTH}
          onChangeText={typed => typed.length >= PHONE_LENGTH && dismissKeyboard()}
          {...fieldProps('residentialPhoneNo')}
        />
      </View>
      <Address />
    </FormSection>
  )
}

/**
 * Fills in the address from iAM Smart. Then focuses the first field to complete, or opens the address search. Returns
 * the ref for the search button.
 */
function usePrefillAndFocus(isEdit: boolean) {
  const { getValues, setValue, goToField, controller } = useFormContext<Home>()
  const search = useRef<DropdownHandle>(null)
  useEffect(() => {
    const { isIAMSmartFlow, iAMSmartFormInfo } = store.getState().iAMSmart
    const profile = isIAMSmartFlow ? iAMSmartFormInfo : undefined
    const home = getValues()
    for (const [name, value] of Object.entries(profile ? getHomeFromIamSmart(home, profile) : {})) {
      setValue(name as FieldName<Home>, value)
    }
    const initialField = isEdit ? undefined : getInitialField(home, profile)
    if (initialField !== 'search') return initialField && goToField(initialField)
    return controller.schedule(() => runAfterInteractions(() => search.current?.openPopUp()).cancel)
  }, [isEdit, getValues, setValue, goToField, controller])
  return search
}

function Address() {
  const t = useTexts('residential')
  const { subscribe, getValues } = useFormContext<Home>()
  const values = useSyncExternalStore(subscribe, getValues)
  return <AddressPreview label={t('your_address_is')} address={formattedResidentialAddress(values)} />
}
