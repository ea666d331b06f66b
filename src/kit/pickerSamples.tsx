/*
 * Shows the dropdowns, date pickers and sheets of the app's forms, each inside a small form of the
 * kit. Components that need the form, such as the district field, stand below KitForm, because the
 * form reaches them through context. Several samples also print the form's values, so that a pick
 * can be checked against what was stored. Sheets are passed to a dropdown as components, with
 * their params beside them.
 */
import { useRef, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { mixed, object } from 'yup'
import { IamSmartMark } from '@/assets/pictures/IamSmartMark'
import { goBack, navigate } from '@/core/navigation'
import { employmentStatusDropDown, residenceTypeDropDown } from '@/core/tables/choices'
import type { OCCUPATION_FORM } from '@/core/tables/formNames'
import { useFormContext } from '@/forms/Form'
import type { FormValues } from '@/forms/formValues'
import { BirthDateInput } from '@/forms/inputs/BirthDateInput'
import { FormInput } from '@/forms/inputs/FormInput'
import { BottomSheet } from '@/forms/pickers/BottomSheet'
import { BottomSheetContent } from '@/forms/pickers/BottomSheetContent'
import { BottomSheetHeader } from '@/forms/pickers/BottomSheetHeader'
import { CustomDatePicker } from '@/forms/pickers/CustomDatePicker'
import { DistrictSheet, type ChosenDistrict } from '@/forms/pickers/DistrictSheet'
import { FormDropdown } from '@/forms/pickers/FormDropdown'
import type { DropdownHandle } from '@/forms/pickers/useSheet'
import { useFieldValue } from '@/forms/useForm'
import { i18n, useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { Text } from '@/ui/Text'
import { KitForm, toFieldName } from './formSamples'
import type { KitSample } from './samples'

/**
 * The test fails whatever the value is, so a field named `wrong` can show its error at once. Other
 * names aren't in the schema and have no rule here.
 */
const wrong = object({ wrong: mixed().test('wrong', 'residential:form_error_invalid_residence_type', () => false) })

function States() {
  const t = useTexts('residential')
  // Spread into all four dropdowns, so they differ in name, starting value and layout alone. The
  // last one shares its row with a text input, one marked `left` and the other `right`.
  const common = { label: t('form_residence_type_label'), data: residenceTypeDropDown }
  return (
    <KitForm values={{ filled: 'rented', wrong: 'quarters' }} schema={wrong} judged>
      <FormDropdown name={toFieldName('empty')} {...common} />
      <FormDropdown name={toFieldName('filled')} {...common} />
      <FormDropdown name={toFieldName('wrong')} {...common} />
      <View style={{ flexDirection: 'row' }}>
        <FormDropdown left name={toFieldName('pair')} {...common} icon={<IamSmartMark width={24} />} />
        <FormInput right name="residentialPhoneNo" label={t('form_phone_no_label')} />
      </View>
    </KitForm>
  )
}

function Employment() {
  const t = useTexts('occupation')
  return (
    <KitForm>
      <FormDropdown name="employmentStatus" label={t('employment_status')} data={employmentStatusDropDown} />
      <Values />
    </KitForm>
  )
}

/**
 * Runs from '40010000001' to '40010000200'. The values are strings, as the form stores them.
 */
const accounts = Array.from({ length: 200 }, (_, index) => ({ account: String(40010000001 + index) }))

/** Many options with other keys than `value` and `label`, and a dropdown without options. */
function Accounts() {
  const t = useTexts('zolva')
  // `as const` keeps the literal types: 'account' stays that very key instead of widening to
  // string.
  const shape = { pickerValueKey: 'account', pickerLabelKey: 'account', formatType: 'L_ACC_NO' } as const
  // The form starts with index 120, '40010000121', so the chosen option lies far down the list.
  // The second dropdown gets no `data` at all.
  return (
    <KitForm values={{ zolvaAccountNo: accounts[120]?.account }}>
      <FormDropdown name="zolvaAccountNo" label={t('ln_acct_no')} data={accounts} {...shape} />
      <FormDropdown name={toFieldName('none')} label={`${t('ln_acct_no')} (0)`} {...shape} />
    </KitForm>
  )
}

function District() {
  return (
    <KitForm>
      <DistrictField />
      <Values />
    </KitForm>
  )
}

/**
 * Separate from District because `useFormContext` has to run below the KitForm that District
 * renders.
 */
function DistrictField() {
  const t = useTexts('residential')
  const form = useFormContext<{ districtAndArea?: ChosenDistrict }>()
  // Undefined until a district is picked, and so is `displayValue` then. Afterwards the value is
  // an object, so the field needs a text made from it: the district, a comma and the area. The two
  // values go back to the sheet as its current choice.
  const chosen = useFieldValue(form, 'districtAndArea')
  const dropdown = useRef<DropdownHandle>(null)
  return (
    <FormDropdown
      ref={dropdown}
      name="districtAndArea"
      label={t('form_district_label')}
      displayValue={chosen && `${chosen.district}, ${chosen.area}`}
      CustomDropdownContent={DistrictSheet}
      customDropdownParams={{
        districtValue: chosen?.districtValue,
        areaValue: chosen?.areaValue,
        // The sheet hands over the district but the dropdown owns the popup, so it is closed here
        // through the ref before the value is stored.
        onFinish(district) {
          dropdown.current?.closePopUp()
          form.setValue('districtAndArea', district)
        },
      }}
    />
  )
}

/**
 * `day` starts empty. `wrong` starts with a proper date and still fails, since its schema rejects
 * every value.
 */
const OwnDialog = () => (
  <KitForm values={{ wrong: '2026-02-28' }} schema={wrong} judged>
    <CustomDatePicker name={toFieldName('day')} />
    <CustomDatePicker name={toFieldName('wrong')} />
    <Values />
  </KitForm>
)

/** A sheet that an alert covers, as when the network fails. */
function Interrupted() {
  return (
    <KitForm>
      <FormDropdown
        name={toFieldName('any')}
        label="Interrupted"
        CustomDropdownContent={Interruption}
        customDropdownParams={{}}
      />
    </KitForm>
  )
}

/**
 * The button opens the alert while this sheet is still up, and nothing here closes the sheet
 * first. That overlap is the point of the sample.
 */
const Interruption = () => (
  <BottomSheet height={120}>
    <BottomSheetHeader label="Interrupted" />
    <Button
      label="Lose the network"
      onPress={() => navigate('AlertPopUp', { message: i18n.t('common:SYSTEM.NO_NETWORK_MSG') })}
    />
  </BottomSheet>
)

/**
 * `given` starts with a date written with slashes, unlike the dashes in the date picker's sample.
 * `dob` starts empty.
 */
const BirthDate = () => (
  <KitForm values={{ given: '1990/02/28' }}>
    <BirthDateInput name="dob" />
    <BirthDateInput name={toFieldName('given')} />
  </KitForm>
)

function Choice() {
  return (
    <KitForm>
      <ChoiceButton />
      <Values />
    </KitForm>
  )
}

function ChoiceButton() {
  const form = useFormContext<FormValues[typeof OCCUPATION_FORM]>()
  // Reads the stored status at each press, so the wheel opens on the current choice. This popup
  // isn't tied to a field: confirming has to store the value and then go back by itself.
  const choose = () =>
    navigate('PickerPopUp', {
      header: i18n.t('occupation:employment_status'),
      data: employmentStatusDropDown,
      selectedValue: form.getValue('employmentStatus'),
      onConfirm(value) {
        form.setValue('employmentStatus', value)
        goBack()
      },
    })
  return <Button label="Open" onPress={choose} />
}

/**
 * Prints the values and renders again when the form tells its subscribers of a change.
 * useSyncExternalStore compares snapshots by identity, so `getValues` must return the same object
 * until something changes; a new object on each call would make React render without end.
 */
function Values() {
  const { subscribe, getValues } = useFormContext()
  return (
    <Text size={10} testID="values">
      {JSON.stringify(useSyncExternalStore(subscribe, getValues))}
    </Text>
  )
}

/** A sheet whose search has found nothing. It offers another option, with a remark. */
const Others = () => (
  <KitForm>
    <FormDropdown
      name={toFieldName('found')}
      label={i18n.t('personalInfo:form_nationality_label')}
      CustomDropdownContent={OthersSheet}
      customDropdownParams={{}}
    />
  </KitForm>
)

/**
 * The keyword is fixed and both handlers do nothing, so typing or picking changes no state here.
 * The data holds plain strings, which is why `getLabel` returns its argument.
 */
const OthersSheet = () => (
  <BottomSheet height={345}>
    <BottomSheetHeader label={i18n.t('personalInfo:form_nationality_label')} keyword="X" onKeywordChange={() => {}} />
    <BottomSheetContent
      data={['Others']}
      getLabel={name => name}
      band={i18n.t('common:suggested_result')}
      remark={i18n.t('personalInfo:no_nationality_result')}
      onPick={() => {}}
    />
  </BottomSheet>
)

export const samples: KitSample[] = [
  { name: 'Dropdown', render: () => <States /> },
  { name: 'Seven options', render: () => <Employment /> },
  { name: 'Two hundred and none', render: () => <Accounts /> },
  { name: 'District', render: () => <District /> },
  { name: "Date, the phone's own dialog", render: () => <OwnDialog /> },
  { name: 'Band and remark', render: () => <Others /> },
  { name: 'Popup over a sheet', render: () => <Interrupted /> },
  { name: 'Date of birth', render: () => <BirthDate /> },
  { name: 'Option on a wheel', render: () => <Choice /> },
]
