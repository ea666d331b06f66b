/*
 * Tries the address search inside a small form: the button beside the estate field opens a sheet
 * with suggestions, and the choice made there fills the form's fields. The two samples differ only
 * in the screen name handed to the suggestions.
 */
import { useRef, useState } from 'react'
import { SearchIcon } from '@/assets/icons/SearchIcon'
import type { RESIDENTIAL_FORM } from '@/core/tables/formNames'
import { ROUTES } from '@/core/tables/routes'
import { AddressSuggestion } from '@/forms/address/AddressSuggestion'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { FormInput } from '@/forms/inputs/FormInput'
import { SheetButton } from '@/forms/pickers/SheetButton'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useTexts } from '@/i18n/translator'
import { Text } from '@/ui/Text'
import { KitForm } from './formSamples'
import type { KitSample } from './samples'

/**
 * Fields is a component of its own because `useFormContext` reads the form from a parent, which
 * KitForm supplies.
 */
const Address = ({ screen }: { screen: string }) => (
  <KitForm>
    <Fields screen={screen} />
  </KitForm>
)

function Fields({ screen }: { screen: string }) {
  const t = useTexts('residential')
  const { setValue } = useFormContext<FormValues[typeof RESIDENTIAL_FORM]>()
  const [area, setArea] = useState<string>()
  const search = useRef<DropdownHandle>(null)
  return (
    <>
      <FormInput
        name="estateOrGarden"
        label={t('form_estate_label')}
        rightComponent={
          <SheetButton
            ref={search}
            label={t('common:address.header')}
            icon={<SearchIcon width={24} />}
            CustomDropdownContent={AddressSuggestion}
            customDropdownParams={{
              screen,
              // Taken as one tuple so that the check of `isManual` also narrows the type of
              // `result`: one value for the estate field after a manual entry, an object of fields
              // otherwise.
              onFinish(...[isManual, result]) {
                search.current?.closePopUp()
                if (isManual) return setValue('estateOrGarden', result)
                // The district has no input here, so it is split off and shown as text below; the
                // loop writes the rest by name. A manual entry returns earlier and leaves the last
                // area standing.
                const { district, ...fields } = result
                for (const [name, value] of Object.entries(fields)) setValue(name as keyof typeof fields, value)
                setArea(district)
              },
            }}
          />
        }
      />
      <FormInput name="blockOrTower" label={t('form_block_label')} />
      <FormInput name="streetOrRoadNo" label={t('form_street_no_label')} />
      <FormInput name="streetOrRoad" label={t('form_street_name_label')} />
      <Text size={10}>Area {area}</Text>
    </>
  )
}

export const samples: KitSample[] = [
  { name: 'Home', render: () => <Address screen={ROUTES.Residential} /> },
  { name: 'Office', render: () => <Address screen={ROUTES.EmploymentInfo} /> },
]
