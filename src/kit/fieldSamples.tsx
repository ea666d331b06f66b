/*
 * Puts the app's address, occupation, bank and e-mail fields into forms that aren't stored. The
 * components here read their form from the context, so they work only inside the `KitForm` that
 * `sample` wraps around them. Occupation and bank follow the same circle: the sheet reports a
 * choice to a callback, the callback writes it to the form, and `useFieldValue` brings it back as
 * the text to display.
 */
import { useRef, useSyncExternalStore } from 'react'
import { formattedResidentialAddress } from '@/core/helpers/addresses'
import type { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useFieldValue } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { HOME_ADDRESS_FIELDS } from '@/shared/address/addressFieldNames'
import { AddressSearchButton } from '@/application/steps/address/AddressSearchButton'
import { DistrictField } from '@/shared/address/DistrictField'
import { BankDropDownSheet } from '@/shared/bank/BankDropDownSheet'
import { EmailSection } from '@/shared/email/EmailSection'
import { OccupationSheet, type ChosenOccupation } from '@/shared/occupation/OccupationSheet'
import { Text } from '@/ui/Text'
import { KitForm } from './formSamples'
import type { KitSample } from './samples'

function Address() {
  const t = useTexts('residential')
  // Leads the user onwards: `onFound` with true goes to the building, otherwise straight to the
  // district, and a chosen district goes on to the flat or room.
  const { goToField } = useFormContext()
  return (
    <>
      <FormInput
        name={HOME_ADDRESS_FIELDS.building}
        label={t('form_estate_label')}
        rightComponent={
          <AddressSearchButton
            names={HOME_ADDRESS_FIELDS}
            screen={ROUTES.Residential}
            onFound={isManual => goToField(isManual ? HOME_ADDRESS_FIELDS.building : HOME_ADDRESS_FIELDS.district)}
          />
        }
      />
      <DistrictField
        name={HOME_ADDRESS_FIELDS.district}
        label={t('form_district_label')}
        onChosen={() => goToField('flatOrRoom')}
      />
      <FormInput name="flatOrRoom" label={t('form_room_label')} />
      <Line />
    </>
  )
}

function Line() {
  const { subscribe, getValues } = useFormContext<FormValues[typeof RESIDENTIAL_FORM]>()
  // Renders again when `getValues` returns another object. It must return the same one while
  // nothing has changed, or React would render without end.
  return <Text>{formattedResidentialAddress(useSyncExternalStore(subscribe, getValues))}</Text>
}

function Occupation({ employmentStatus }: { employmentStatus: string }) {
  const t = useTexts('occupation')
  const form = useFormContext<{ employmentDetail?: ChosenOccupation }>()
  // While nothing is chosen this is undefined, so there is no text to display and the spread below
  // adds nothing. Later the sheet gets the earlier choice back and can start from it.
  const chosen = useFieldValue(form, 'employmentDetail')
  const dropdown = useRef<DropdownHandle>(null)
  return (
    <FormDropdown
      ref={dropdown}
      name="employmentDetail"
      label={t('industry_occupation_position')}
      isMultilines
      displayValue={chosen && [chosen.industry, chosen.occupation, chosen.position].join(' - ')}
      CustomDropdownContent={OccupationSheet}
      customDropdownParams={{
        employmentStatus,
        ...chosen,
        // The sheet doesn't close itself here: the pop-up is closed through the ref, and then the
        // whole choice is stored as one value.
        onFinish(next) {
          dropdown.current?.closePopUp()
          form.setValue('employmentDetail', next)
        },
      }}
    />
  )
}

function BankField() {
  const t = useTexts()
  const form = useFormContext<{ bankCode?: string }>()
  // Used twice: as the displayed text, which is thus the code, and as the sheet's current choice.
  const bankCode = useFieldValue(form, 'bankCode')
  const dropdown = useRef<DropdownHandle>(null)
  return (
    <FormDropdown
      ref={dropdown}
      name="bankCode"
      label={t('bankName')}
      displayValue={bankCode}
      CustomDropdownContent={BankDropDownSheet}
      customDropdownParams={{
        bankCode,
        onPressItem(code) {
          dropdown.current?.closePopUp()
          form.setValue('bankCode', code)
        },
      }}
    />
  )
}

/**
 * The element is made once, when the module loads, but its state belongs to the mount, so
 * reopening a sample starts with a new form.
 */
const sample = (name: string, field: React.ReactNode): KitSample => ({ name, render: () => <KitForm>{field}</KitForm> })

export const samples: KitSample[] = [
  sample('Address', <Address />),
  sample('Occupation', <Occupation employmentStatus="employedFT" />),
  sample('Occupation of the self-employed', <Occupation employmentStatus="selfEmployed" />),
  sample('E-mail address', <EmailSection />),
  sample('Bank', <BankField />),
]
