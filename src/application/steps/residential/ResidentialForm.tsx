import { useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { formattedResidentialAddress } from '@/core/helpers/addresses'
import type { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { residenceTypeDropDown } from '@/core/tables/choices'
import { ROUTES } from '@/core/tables/routes'
import { useOuterForm } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import { useTexts } from '@/i18n/translator'
import { HOME_ADDRESS } from '@/shared/address/addressNames'
import { AddressPreview } from '@/shared/address/AddressPreview'
import { AddressSearch } from '@/shared/address/AddressSearch'
import { DistrictField } from '@/shared/address/DistrictField'
import { useIamSmart } from '@/shared/iamSmart/useIamSmart'

/** Where the applicant lives. */
export function ResidentialForm() {
  const t = useTexts('residential')
  const { goTo } = useOuterForm()
  const { profile, fieldProps, mark } = useIamSmart()
  const english = { engNumber: true, autoCapitalize: 'words' } as const
  return (
    <FormSection>
      <FormHeading text={t('form_header')} />
      <FormInput
        name="estateOrGarden"
        label={t('form_estate_label')}
        multiline
        rightComponent={
          <AddressSearch
            names={HOME_ADDRESS}
            screen={ROUTES.Residential}
            icon={mark('estateOrGarden')}
            onFound={isManual => goTo(isManual ? 'estateOrGarden' : 'districtAndArea')}
          />
        }
      />
      <FormInput
        name="blockOrTower"
        label={t('form_block_label')}
        multiline
        {...english}
        {...fieldProps('blockOrTower')}
      />
      <View style={{ flexDirection: 'row' }}>
        <FormInput
          left
          name="streetOrRoadNo"
          label={t('form_street_no_label')}
          maxLength={4}
          containerStyle={{ flex: 35 }}
          {...english}
          {...fieldProps('streetOrRoadNo')}
        />
        <FormInput
          right
          name="streetOrRoad"
          label={t('form_street_name_label')}
          maxLength={40}
          containerStyle={{ flex: 65 }}
          {...english}
          {...fieldProps('streetOrRoad')}
        />
      </View>
      <DistrictField
        name="districtAndArea"
        label={t('form_district_label')}
        iAMSmartValues={profile}
        onChosen={() => goTo('flatOrRoom')}
      />
      <View style={{ flexDirection: 'row' }}>
        <FormInput
          left
          name="flatOrRoom"
          label={t('form_room_label')}
          maxLength={4}
          {...english}
          {...fieldProps('flatOrRoom')}
        />
        <FormInput
          right
          name="floor"
          label={t('form_floor_label')}
          maxLength={3}
          {...english}
          {...fieldProps('floor')}
        />
      </View>
      <View style={{ flexDirection: 'row' }}>
        <FormDropdown
          left
          name="residenceType"
          label={t('form_residence_type_label')}
          data={residenceTypeDropDown}
          onPressSingleItem={() => goTo('residentialPhoneNo')}
        />
        <FormInput
          right
          name="residentialPhoneNo"
          label={t('form_phone_no_label')}
          keyboardType="number-pad"
          digitsOnly
          maxLength={8}
          {...fieldProps('residentialPhoneNo')}
        />
      </View>
      <Address />
    </FormSection>
  )
}

function Address() {
  const t = useTexts('residential')
  const { subscribe, getValues } = useOuterForm<FormValues[typeof RESIDENTIAL_FORM]>()
  const values = useSyncExternalStore(subscribe, getValues)
  return <AddressPreview label={t('your_address_is')} address={formattedResidentialAddress(values)} />
}
