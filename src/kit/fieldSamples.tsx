import { useRef } from 'react'
import { useFormContext, useWatch } from 'react-hook-form'
import type { TextInput } from 'react-native'
import { formattedResidentialAddress } from '@/core/helpers/addresses'
import { ROUTES } from '@/core/tables/routes'
import { useWhenSettled } from '@/core/whenSettled'
import { FormInput } from '@/forms/inputs/FormInput'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useTexts } from '@/i18n/translator'
import { HOME_ADDRESS } from '@/shared/address/addressNames'
import { AddressSearch } from '@/shared/address/AddressSearch'
import { DistrictField } from '@/shared/address/DistrictField'
import { BankDropDownSheet } from '@/shared/bank/BankDropDownSheet'
import { EmailSection } from '@/shared/email/EmailSection'
import { OccupationSheet, type ChosenOccupation } from '@/shared/occupation/OccupationSheet'
import { Text } from '@/ui/Text'
import { KitForm } from './formSamples'
import type { KitSample } from './samples'

function Address() {
  const t = useTexts('residential')
  const district = useRef<DropdownHandle>(null)
  const building = useRef<TextInput>(null)
  const room = useRef<TextInput>(null)
  const whenSettled = useWhenSettled()
  return (
    <>
      <FormInput
        ref={building}
        name={HOME_ADDRESS.building}
        label={t('form_estate_label')}
        rightComponent={
          <AddressSearch
            names={HOME_ADDRESS}
            screen={ROUTES.Residential}
            onFound={isManual =>
              whenSettled(() => (isManual ? building.current?.focus() : district.current?.openPopUp()))
            }
          />
        }
      />
      <DistrictField
        ref={district}
        name={HOME_ADDRESS.district}
        label={t('form_district_label')}
        onChosen={() => whenSettled(() => room.current?.focus())}
      />
      <FormInput ref={room} name={HOME_ADDRESS.room} label={t('form_room_label')} />
      <Line />
    </>
  )
}

const Line = () => <Text>{formattedResidentialAddress(useWatch())}</Text>

function Occupation({ employmentStatus }: { employmentStatus: string }) {
  const t = useTexts('occupation')
  const { setValue } = useFormContext()
  const chosen = useWatch({ name: 'employmentDetail' }) as ChosenOccupation | undefined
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
          setValue('employmentDetail', next)
        },
      }}
    />
  )
}

function BankField() {
  const t = useTexts()
  const { setValue } = useFormContext()
  const bankCode = useWatch({ name: 'bankCode' }) as string | undefined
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
          setValue('bankCode', code)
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
