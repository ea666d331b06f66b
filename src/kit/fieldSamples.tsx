import { useRef, useSyncExternalStore } from 'react'
import { formattedResidentialAddress } from '@/core/helpers/addresses'
import type { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { useOuterForm } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useValue } from '@/forms/useForm'
import { useTexts } from '@/i18n/translator'
import { HOME_ADDRESS } from '@/shared/address/addressNames'
import { AddressSearch } from '@/application/steps/address/AddressSearch'
import { DistrictField } from '@/shared/address/DistrictField'
import { BankDropDownSheet } from '@/shared/bank/BankDropDownSheet'
import { EmailSection } from '@/shared/email/EmailSection'
import { OccupationSheet, type ChosenOccupation } from '@/shared/occupation/OccupationSheet'
import { Text } from '@/ui/Text'
import { KitForm } from './formSamples'
import type { KitSample } from './samples'

function Address() {
  const t = useTexts('residential')
  const { goTo } = useOuterForm()
  return (
    <>
      <FormInput
        name={HOME_ADDRESS.building}
        label={t('form_estate_label')}
        rightComponent={
          <AddressSearch
            names={HOME_ADDRESS}
            screen={ROUTES.Residential}
            onFound={isManual => goTo(isManual ? HOME_ADDRESS.building : HOME_ADDRESS.district)}
          />
        }
      />
      <DistrictField
        name={HOME_ADDRESS.district}
        label={t('form_district_label')}
        onChosen={() => goTo('flatOrRoom')}
      />
      <FormInput name="flatOrRoom" label={t('form_room_label')} />
      <Line />
    </>
  )
}

function Line() {
  const { subscribe, getValues } = useOuterForm<FormValues[typeof RESIDENTIAL_FORM]>()
  return <Text>{formattedResidentialAddress(useSyncExternalStore(subscribe, getValues))}</Text>
}

function Occupation({ employmentStatus }: { employmentStatus: string }) {
  const t = useTexts('occupation')
  const form = useOuterForm<{ employmentDetail?: ChosenOccupation }>()
  const chosen = useValue(form, 'employmentDetail')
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
  const form = useOuterForm<{ bankCode?: string }>()
  const bankCode = useValue(form, 'bankCode')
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

const sample = (name: string, field: React.ReactNode): KitSample => ({ name, render: () => <KitForm>{field}</KitForm> })

export const samples: KitSample[] = [
  sample('Address', <Address />),
  sample('Occupation', <Occupation employmentStatus="employedFT" />),
  sample('Occupation of the self-employed', <Occupation employmentStatus="selfEmployed" />),
  sample('E-mail address', <EmailSection />),
  sample('Bank', <BankField />),
]
