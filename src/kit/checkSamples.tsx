/*
 * Shows the tick boxes and options of the forms, bare and bound to form fields. Consent and the
 * password sample sit in a KitForm, Options makes its own form to be able to submit it, and the
 * boxes and displays work without a form. Small texts print what happened, such as the last value
 * pressed, so that a test can read it.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { boolean, object, string } from 'yup'
import { CheckBox } from '@/forms/checks/CheckBox'
import { CheckBoxDisplay } from '@/forms/checks/CheckBoxDisplay'
import { CheckBoxOption } from '@/forms/checks/CheckBoxOption'
import { CheckBoxWithValue } from '@/forms/checks/CheckBoxWithValue'
import { CircleCheckBox } from '@/forms/checks/CircleCheckBox'
import { OptionGroup } from '@/forms/checks/OptionGroup'
import { PasswordValidation } from '@/forms/checks/PasswordValidation'
import { Form } from '@/forms/Form'
import { FormInput } from '@/forms/inputs/FormInput'
import { useLocalForm } from '@/forms/useForm'
import { MarkupText } from '@/i18n/MarkupText'
import { useTexts } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { Text } from '@/ui/Text'
import { KitForm } from './formSamples'
import type { KitSample } from './samples'

const pair = { flexDirection: 'row' } as const

const Boxes = () => (
  <View style={{ flexDirection: 'row', gap: 24 }}>
    <CircleCheckBox aria-label="empty" />
    <CircleCheckBox aria-label="ticked" checked />
    <CircleCheckBox aria-label="wrong" error />
    <CircleCheckBox aria-label="read-only" checked readonly backgroundColor="#818181" />
    <CircleCheckBox aria-label="large" checked size={32} />
  </View>
)

/**
 * Only this box has a rule; the other three on the form are free. The message is a translation key
 * with its namespace in front.
 */
const agreed = object({ isAgreeTerms: boolean().required('loanInformation:invalid_consent_checkbox') })

/**
 * The last label holds a link with a press handler of its own. The count belongs to the link
 * alone, so it tells a press on the link from one that ticks the box.
 */
function Consent() {
  const t = useTexts('mobileVerification')
  const [opened, setOpened] = useState(0)
  return (
    <KitForm schema={agreed} judged>
      <View style={{ gap: 12 }}>
        <CheckBox name="noRelationToThirdParty" label={t('form_declaration_checkbox_1')} />
        <CheckBox name="thirdPartyIsNotCharged" label={t('form_declaration_checkbox_2')} firstTimeChecked />
        <CheckBox name="isAgreeTerms" label={t('form_personal_data_label')} />
        <CheckBox
          name="tnc"
          isTriggerArea
          label={
            <MarkupText text="mobileVerification:form_marketing_optout_label">
              <Text size={10} underline role="link" onPress={() => setOpened(count => count + 1)} />
            </MarkupText>
          }
        />
        <Text size={10}>Opened {opened}</Text>
      </View>
    </KitForm>
  )
}

/**
 * In yup `required` refuses a missing string and an empty one, so a form without a gender gets
 * this message.
 */
const chosen = object({ gender: string().required('personalInfo:form_error_invalid_gender') })

/**
 * Options that share a name stand for one field: for `gender` the values are 'M' and 'F'. The
 * residency pair sets `unselect` to false, while the gender pair leaves it at its default.
 */
function Options() {
  const t = useTexts('mobileVerification')
  // Typed unknown because it keeps whatever the option reports. Printed as JSON, a string shows
  // with quotes, and undefined shows as nothing at all.
  const [last, setLast] = useState<unknown>()
  // Made here and not by KitForm, since the button at the end needs `form.submit`.
  const form = useLocalForm({ schema: chosen })
  return (
    <Form form={form}>
      <OptionGroup name="gender" label={t('personalInfo:form_gender_label')}>
        <CheckBoxOption name="gender" value="M" label="Male 男" onPressOption={setLast} />
        <CheckBoxOption name="gender" value="F" label="Female 女" onPressOption={setLast} />
      </OptionGroup>
      <Text size={10}>Last: {JSON.stringify(last)}</Text>
      <OptionGroup name="permResident" label={t('personalInfo:form_resident_status_label')}>
        <CheckBoxOption name="permResident" value="Y" unselect={false} label="Yes 是" />
        <CheckBoxOption name="permResident" value="N" unselect={false} label="No 否" />
      </OptionGroup>
      <View style={pair}>
        <CheckBoxOption left name="marketingOptOut.mail" label={t('marketing.direct_mailing')} />
        <CheckBoxOption right name="marketingOptOut.phone" label={t('marketing.telephone_call')} />
      </View>
      <CheckBoxOption name="maritalStatus" value="M" label="iAM Smart" isIAMSmartFlow isEditable={false} />
      <View style={pair}>
        <CheckBoxWithValue left name="formerEmployee" value="a" label="A" />
        <CheckBoxWithValue right name="formerEmployee" value="b" label="B" />
      </View>
      <Button label={t('common:BUTTON.CONFIRM')} onPress={form.submit} />
    </Form>
  )
}

/**
 * These boxes belong to no form: the first is driven by the state here, the other two have fixed
 * props and no handler.
 */
function Displays() {
  const t = useTexts('mobileVerification')
  const [checked, setChecked] = useState(false)
  const label = t('form_personal_data_label')
  return (
    <View style={{ gap: 12 }}>
      <CheckBoxDisplay label={label} checked={checked} onValueChange={setChecked} clickableText />
      <CheckBoxDisplay label={label} checked readonly />
      <CheckBoxDisplay label={label} error />
    </View>
  )
}

function Password() {
  const t = useTexts('zolva')
  // A copy of the field's text, because PasswordValidation takes the password as a prop. It starts
  // empty, so the rules are first shown for an empty password.
  const [password, setPassword] = useState('')
  return (
    <KitForm>
      <FormInput name="password" label={t('password')} onChangeText={setPassword} secureText />
      <PasswordValidation password={password} />
    </KitForm>
  )
}

export const samples: KitSample[] = [
  { name: 'Boxes', render: () => <Boxes /> },
  { name: 'Consent', render: () => <Consent /> },
  { name: 'Options', render: () => <Options /> },
  { name: 'Shown state', render: () => <Displays /> },
  { name: 'Password rules', render: () => <Password /> },
]
