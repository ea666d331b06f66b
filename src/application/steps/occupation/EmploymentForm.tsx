/*
 * Collects the employer's name, phone number and address in the form that the surrounding `Form`
 * provides, and leads the applicant from one field to the next. A complete phone number opens the
 * address search, and its result decides which field gets the focus next. The phone number can
 * come from iAM Smart, and the address preview at the end follows the form through its own
 * subscription. The component stores nothing itself, so the step and the editor can share it.
 */
import { useEffect, useRef, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { useIamSmartProfile } from '@/application/iamSmart/useIamSmartProfile'
import { formattedCompanyAddress } from '@/core/helpers/addresses'
import type { EMPLOYMENT_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormHeading } from '@/forms/kit/FormHeading'
import { FormSection } from '@/forms/kit/FormSection'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useTexts } from '@/i18n/translator'
import { OFFICE_ADDRESS_FIELDS } from '@/shared/address/addressFieldNames'
import { AddressPreview } from '@/application/steps/address/AddressPreview'
import { AddressSearchButton } from '@/application/steps/address/AddressSearchButton'
import { DistrictField } from '@/shared/address/DistrictField'
import { StreetNoField } from '@/shared/address/StreetNoField'

type Employer = FormValues[typeof EMPLOYMENT_FORM]

/**
 * Serves both as the input limit of the phone field and as the length at which the address search
 * opens by itself. The two must stay equal: with a lower input limit, the automatic opening would
 * never happen.
 */
const MAX_PHONE_LENGTH = 12

/**
 * Shows the fields for the employer: name, phone number and address. `isEdit`: no field gets the focus at the start.
 */
export function EmploymentForm({ isEdit = false }: { isEdit?: boolean }) {
  const t = useTexts('employmentInfo')
  const { goToField, getValue } = useFormContext<Employer>()
  // Points to the search button inside the building field. The phone field uses it to open the
  // search, and the `?.` makes the call do nothing while the button isn't mounted.
  const search = useRef<DropdownHandle>(null)
  const openAddressSearch = () => search.current?.openPopUp()
  // The keyboard has letters too, for a number like 12A or the ground floor.
  const numberProps = { noChinese: true, keyboardType: 'numbers-and-punctuation' } as const
  // Runs after the first render, when the fields exist. In edit mode it does nothing, so the
  // applicant can look at the whole form first.
  useEffect(() => (isEdit ? undefined : goToField('companyName')), [isEdit, goToField])
  return (
    <FormSection>
      <FormHeading text={t('form_header')} />
      <FormInput name="companyName" label={t('form_office_name_label')} autoCapitalize="words" maxLength={70} />
      <FormInput
        name="officeTel"
        label={t('form_office_tel_label')}
        keyboardType="phone-pad"
        digitsOnly
        isPhone
        maxLength={MAX_PHONE_LENGTH}
        onChangeText={() => {
          // With 11 characters nothing happens; the twelfth opens the search. A shorter number
          // never reaches this length, so `onSubmitEditing` opens the search for it when the
          // applicant confirms the input.
          if (getValue('officeTel')?.length === MAX_PHONE_LENGTH) openAddressSearch()
        }}
        onSubmitEditing={openAddressSearch}
        {...usePhoneFromIamSmart()}
      />
      <FormInput
        name="officeBuilding"
        label={t('form_office_building_label')}
        multiline
        rightComponent={
          <AddressSearchButton
            ref={search}
            names={OFFICE_ADDRESS_FIELDS}
            screen={ROUTES.EmploymentInfo}
            onFound={isManual => goToField(isManual ? 'officeBlock' : 'officeDistrictAndArea')}
          />
        }
      />
      <FormInput name="officeBlock" label={t('form_office_block_label')} multiline noChinese maxLength={40} />
      <View style={{ flexDirection: 'row' }}>
        <StreetNoField
          name="officeStreetNo"
          label={t('form_office_street_no_label')}
          {...numberProps}
          containerStyle={{ flex: 30 }}
        />
        <FormInput
          right
          name="officeStreet"
          label={t('form_office_street_name_label')}
          noChinese
          maxLength={40}
          containerStyle={{ flex: 70 }}
        />
      </View>
      <DistrictField
        name="officeDistrictAndArea"
        label={t('form_office_district_label')}
        onChosen={() => goToField('officeRoom')}
      />
      <View style={{ flexDirection: 'row' }}>
        <FormInput left name="officeRoom" label={t('form_office_room_label')} noChinese maxLength={4} />
        <FormInput right name="officeFloor" label={t('form_office_floor_label')} maxLength={3} {...numberProps} />
      </View>
      <Address />
    </FormSection>
  )
}

/**
 * Fills in the office phone number from iAM Smart, unless the applicant has entered or deleted one. Returns the props
 * that mark the field.
 */
function usePhoneFromIamSmart() {
  // This hook is called inside the JSX of `EmploymentForm`. It must stay unconditional there,
  // because React needs the same hooks in the same order on each render.
  const { getValue, setValue } = useFormContext<Employer>()
  const { profile, isMarked, fieldProps } = useIamSmartProfile()
  // The number counts only while the field is still marked as coming from iAM Smart. Otherwise
  // `known` is undefined and the effect below does nothing.
  const known = isMarked('officeTel') ? profile?.officePhone : undefined
  useEffect(() => {
    // The comparison is with `undefined` and not a test for an empty value. A number that the
    // applicant deleted leaves an empty string, which must not be filled in again.
    if (known && getValue('officeTel') === undefined) setValue('officeTel', known)
  }, [known, getValue, setValue])
  return fieldProps('officeTel')
}

/**
 * Being a component of its own, it takes the subscription out of `EmploymentForm`, so a change of
 * the address re-renders the preview and not all the fields.
 */
function Address() {
  const t = useTexts('employmentInfo')
  const { subscribe, getValues } = useFormContext<Employer>()
  // React compares the results with `Object.is`. A change in another field, such as the phone
  // number, therefore causes no new render as long as the formatted address is the same string.
  const address = useSyncExternalStore(subscribe, () => formattedCompanyAddress(getValues()))
  return <AddressPreview label={t('your_address_is')} address={address} />
}
